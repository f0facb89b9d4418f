#include "engine/test/driver.h"

#include <gtest/gtest-spi.h>
#include <gtest/gtest.h>

#include "engine/assets/loader.h"
#include "engine/engine.h"
#include "engine/motion/animator.h"
#include "engine/scene/scene.h"

struct QY_Board : Component {
  Ref<Animator> m_Door;
  std::vector<int> lit;
  int opened = 0;
  void onPick(int lantern) {
    lit.push_back(lantern);
    object().find("Lanterns/Lantern (" + std::to_string(lantern + 1) + ")/Glow")->setActive(true);
    object().find("Best Catch/Number")->get<Label>()->text = text::number(int(lit.size()) * 100);
    m_Door->set("Lit", float(lit.size()));
  }
  void OnDoorOpen() { ++opened; }
  FIELDS(m_Door)
  METHODS(onPick, OnDoorOpen)
};
REGISTER_COMPONENT(QY_Board)

namespace {

struct DriverTest : testing::Test {
  DriverTest() { assets::root() = "src/engine/test/test_assets"; }
};

TEST_F(DriverTest, PlaysASceneAsAPlayerDoes) {
  Driver d("harbour");
  const Ref<QY_Board> board = scene::one<QY_Board>();
  d.tap("Lantern (2)");
  d.tap("Lantern (4)");
  EXPECT_EQ(board->lit, (std::vector<int>{1, 3}));
  EXPECT_EQ(d.read("Best Catch"), "200");
  EXPECT_TRUE(d.sees("Lantern (2)/Glow"));
  EXPECT_EQ(scene::find("Lantern (2)/Glow")->size(), (Vec2{128, 128}));  // its picture's
  EXPECT_FALSE(d.sees("Lantern (1)/Glow"));
  EXPECT_TRUE(d.until([&] { return board->opened > 0; }, 2));
  d.type("Harbour/Name", "Ayumi");
  EXPECT_EQ(d.read("Harbour/Name"), "Ayumi");
  d.picture("harbour.png");
}

TEST_F(DriverTest, NamesWhatStopsATouch) {
  Driver d("harbour");
  scene::find("Harbour")->find("Net")->setActive(true);
  EXPECT_NONFATAL_FAILURE(d.tap("Lantern (3)"), "'Harbour/Net' lies above it");
  scene::find("Lantern (1)")->get<Button>()->interactable = false;
  EXPECT_NONFATAL_FAILURE(d.tap("Lantern (1)"), "'Harbour/Lanterns/Lantern (1)' is locked");
  EXPECT_NONFATAL_FAILURE(d.tap("Lantern (9)"), "no active object 'Lantern (9)'");
  EXPECT_EQ(scene::one<QY_Board>()->lit.size(), 0u);
}

TEST_F(DriverTest, FailsOnUnannouncedErrors) {
  const auto play = [](bool announced) {
    Driver d("harbour");
    if (announced) d.expect("the net is torn");
    log::write(log::Failure, "today the net is torn");
  };
  play(true);
  EXPECT_NONFATAL_FAILURE(play(false), "today the net is torn");
}

TEST(DriverOnRealAssets, FailsOnUnannouncedStandIns) {
  const auto play = [](const char* picture, const char* announced) {
    Driver d("app/Blank");
    assets::find("common", picture, typeid(Picture));
    d.expectStandIns(announced);
  };
  play("torn_net", "common/torn");
  EXPECT_NONFATAL_FAILURE(play("lost_oar", "common/torn"), "common/lost_oar");
}

}  // namespace
