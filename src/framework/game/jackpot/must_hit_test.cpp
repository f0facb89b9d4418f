#include <gtest/gtest.h>

#include "engine/assets/loader.h"
#include "engine/scene/scene.h"
#include "engine/service/device.h"
#include "engine/test/driver.h"
#include "framework/game/jackpot/must_hit_jp_controller.h"
#include "framework/game/ui/number_animation.h"

namespace {

struct MustHit : testing::Test {
  MustHit() {
    panel.m_iMustHitInitJPValue = 10'000;
    panel.m_iMustHitJPValue = 100'000;
    panel.m_iMustHitJPBet = 50;
    panel.m_iMustHitJPFireLevel = {6000, 8000};
    panel.m_iUpdateBufferTimeLevel = {2500, 1000, 1000};
    panel.m_iUpdateBufferRateLevel = {5000, 7000};
  }
  void pool(int32_t value) {
    panel.m_iMustHitByJPBoardValue = value;
    panel.UpdateValue();
    d.step();
  }
  int fire() { return d.sees("Board/Fire 1") ? 1 : d.sees("Board/Fire 2") ? 2 : 0; }
  void pictures(const std::string& name) {
    for (const int width : {1280, 1600}) {
      device().screen = {float(width), 720};
      d.step();
      d.picture(text::format("{0}_{1}.png", {name, width}));
    }
  }

  struct Root {
    Root() { assets::root() = "src/framework/game/jackpot/test_assets"; }
  } root;
  Driver d{"jackpots/must_hit"};
  PX_MustHitJPController& panel = *scene::one<PX_MustHitJPController>();
};

TEST_F(MustHit, ThePoolRollsUpAndBurnsNearItsEnd) {
  panel.m_iMustHitByJPBoardValue = 40'000;
  panel.ShowJPBoard(true, 100);
  EXPECT_EQ(d.read("Body/Now"), "36000");
  pool(40'000);
  d.run(2.3);
  EXPECT_NE(d.read("Body/Now"), "40000");
  d.run(0.2);
  EXPECT_EQ(d.read("Body/Now"), "40000");
  const std::pair<int32_t, int> cases[] = {{59'999, 0}, {60'000, 1}, {80'000, 2}, {99'000, 2}, {99'500, 2}};
  for (const auto& [value, level] : cases) {
    pool(value);
    EXPECT_EQ(fire(), level) << value;
  }
  d.run(1.5);
  pictures("must_hit_fire");
  pool(12'000);  // it was won elsewhere
  EXPECT_LT(panel.m_MustHitNowValueNumber->GetCurrentNumber(), 10'100);
  EXPECT_EQ(fire(), 0);
  EXPECT_EQ(panel.m_MustHitByWord_img->object().scale().x, 1);
}

TEST_F(MustHit, WinnersAndTheLeastBet) {
  panel.m_iMustHitByJPBoardValue = 64'000;
  panel.ShowJPBoard(true, 40);
  pool(64'000);
  EXPECT_TRUE(d.sees("Board/Limit"));
  panel.WinnerList("Mei Lin,98512;Somchai,87655;Aung Ko,91200;");
  EXPECT_EQ(panel.m_WinListContent->children().size(), 3u);
  panel.ShowWinnerList();
  d.run(2.9);
  pictures("must_hit_winners");
  d.run(0.2);
  EXPECT_FALSE(d.sees("Winners"));
  d.tap("Board/Body");
  d.run(4);
  EXPECT_TRUE(d.sees("Winners"));
  panel.MinBetLimit(50);
  EXPECT_FALSE(d.sees("Board/Limit"));
}

TEST_F(MustHit, AHitIsShownUntilTheGameEndsIt) {
  panel.m_iMustHitByJPBoardValue = 96'000;
  panel.ShowJPBoard(true, 100);
  panel.m_bIsHitJP = true;
  panel.m_iMustHitJPWin = 96'210;
  bool next = false;
  panel.ShowReward([&] { next = true; });
  d.run(3.4);
  EXPECT_FALSE(d.sees("Reward"));
  d.run(0.45);
  d.picture("must_hit_reward_0.png");
  d.run(0.5);
  EXPECT_FALSE(next);
  pool(10'100);
  d.run(1.6);
  EXPECT_TRUE(next);
  EXPECT_EQ(d.read("Reward/Show/Plate"), "96,210");
  EXPECT_EQ(d.read("Body/Now"), "86400") << "it waits for the end of the show";
  pictures("must_hit_reward");
  panel.RewardEnd();
  d.run(2);
  panel.InitParameter();
  d.run(2.5);
  EXPECT_FALSE(d.sees("Reward"));
  EXPECT_EQ(d.read("Body/Now"), "10100");
}

}  // namespace
