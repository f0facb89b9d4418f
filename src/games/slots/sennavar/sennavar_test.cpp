#include <gtest/gtest.h>
#include <algorithm>

#include "engine/scene/scene.h"
#include "engine/service/device.h"
#include "games/slots/sennavar/bubble_features.h"
#include "games/slots/sennavar/bubble_system.h"
#include "games/slots/sennavar/screen.h"
#include "games/test/game_visit.h"

namespace QEB_GAME_EX {
namespace {

using Cells = std::vector<G121_Cell>;

Cells bubbleCells() {
  Cells cells;
  for (const G121_BubbleData& bubble : sennavar().BubbleSystem->GetBubbleData()) cells.push_back(bubble.cell);
  std::ranges::sort(cells);
  return cells;
}

class SennavarAlone : public testing::Test {
 protected:
  SennavarAlone() { rest(); }
  void rest() {
    d.until([this] { return d.canTap("Main/Spin"); }, 120);
  }
  Driver d{"sennavar"};
};

TEST_F(SennavarAlone, PlaysOnTheOfflineServer) {
  for (int spins = 0; spins < 6; ++spins) {
    d.tap("Main/Spin");
    rest();
  }
  d.tap("DemoBar/Max");
  d.run(0.6);
  d.picture("sennavar_alone.png");
  d.tap("DemoBar/Info");
  d.run(0.5);
  d.picture("sennavar_pays.png");
  d.tap("Sheet/Next");
  d.run(0.6);
  d.picture("sennavar_rules.png");
  EXPECT_TRUE(d.read("Rule 5/Text").find("8, 10 or 12") != std::string::npos);
}

TEST_F(SennavarAlone, ABigBubbleLeavesOneSpinAfterASmallOne) {
  G121_BubbleSystem& bubbles = *sennavar().BubbleSystem;
  bubbles.ReShowBubble({{{0, 1}}, {{2, 1}, G121_BubbleData::Big}, {{4, 9}}});
  bubbles.CheckBubbleCount();
  EXPECT_EQ(bubbleCells(), (Cells{{2, 0}, {4, 8}}));
  EXPECT_TRUE(bubbles.CheckSymbolAnimaShow({3, 1}));
  bubbles.CheckBubbleCount();
  EXPECT_EQ(bubbleCells(), (Cells{{4, 7}}));
}

TEST_F(SennavarAlone, AnExplosionThatDoesNotAddUpIsPassedOver) {
  for (const char* value : {R"({"symbol_explosion": [[1, 1]]})", R"({"small_explosion_bubble": [[1, 1]]})"})
    EXPECT_FALSE(sennavar().ExplosionFeature->PlayFeature({"2", Json::parse(value)}, {}));
}

TEST(Sennavar, BubblesWaitAtTheirBetAlsoForTheNextVisit) {
  GameVisit visit({"sennavar"});
  visit.enter(gamePlayers().at(0));
  visit.play("bubbles");
  visit.play("bubbles");
  const Cells won = bubbleCells();
  EXPECT_FALSE(won.empty());
  visit.d.tap("TotalPlay/PlusBtn");
  EXPECT_TRUE(bubbleCells().empty());
  visit.d.tap("TotalPlay/MinusBtn");
  EXPECT_EQ(bubbleCells(), won);
  visit.leave();
  visit.enter(gamePlayers().at(0));
  EXPECT_EQ(bubbleCells(), won);
}

TEST(Sennavar, LeavingIsTriedThreeTimesMoreAndThenEndsAtTheLogin) {
  GameVisit visit({"sennavar"});
  const auto asked = [&visit] { return visit.server.count("platform<Lobby/LEAVE_VYRN_GAME"); };
  const auto leaveWhileBusy = [&visit] {
    visit.enter(gamePlayers().at(0));
    visit.server.tell(R"(platform Lobby/LEAVE_VYRN_GAME {"Code": -202})");
    visit.d.step(2);
    gamePlayers().at(0).leave(visit.d);
  };
  const int before = asked();
  leaveWhileBusy();
  visit.d.until([&] { return asked() == before + 2; });
  visit.server.tell("platform Lobby/LEAVE_VYRN_GAME");
  visit.d.until([&] { return visit.d.sees("Bar/Credit/Number") && !scene::one<G121_BubbleSystem>(); });
  visit.d.run(3);
  EXPECT_EQ(asked(), before + 3);

  leaveWhileBusy();
  visit.d.until([&] { return visit.d.sees("TopFrame/MessageBox/Window"); });
  EXPECT_EQ(visit.d.read("TopFrame/MessageBox/Window/Text"), "Leave game failed!!!!(-202)");
  EXPECT_EQ(asked(), before + 3 + 4);
  visit.d.run(0.5);
  visit.d.tap("TopFrame/MessageBox/Window/Btn_Confirm");
  visit.d.until([] { return scene::current() == "Login3"; });
}

TEST(Sennavar, FitsATabletAndALongPhone) {
  for (const auto& [screen, groundWidth, reefY] :
       {std::tuple{Vec2{768, 1024}, 860, -18}, {{720, 1280}, 700, -18}, {{600, 1300}, 860, -48}}) {
    Driver d("app/Blank");
    const Vec2 usual = std::exchange(device().screen, screen);
    scene::load("sennavar/Game121_Sennavar_MG");
    d.until([&d] { return d.canTap("Main/Spin"); });
    d.run(0.2);
    EXPECT_EQ(scene::one<CanvasScalerEx>()->m_ReferenceResolution.x, groundWidth);
    EXPECT_EQ(scene::find("Reef")->pos().y, reefY);
    d.picture(text::format("sennavar_{0}.png", {screen.y}));
    device().screen = usual;
  }
}

}  // namespace
}  // namespace QEB_GAME_EX
