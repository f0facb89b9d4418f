/*
 * Plays Sennavar in the demo lobby on the offline server, then once through the application and
 * once on screens of three shapes. The first fixture records the replies of spins and free games
 * as they come in, both to count the spins and to hand them back as a replay. A forced result is
 * set before the spin is tapped, and each spin waits until the next one could be made.
 */
#include <gtest/gtest.h>
#include <algorithm>

#include "engine/scene/scene.h"
#include "engine/service/device.h"
#include "games/slots/sennavar/bubble_features.h"
#include "games/slots/sennavar/bubble_system.h"
#include "games/slots/sennavar/screen.h"
#include "games/test/game_visit.h"
#include "platform_slots/client/slot_game.h"

namespace QEB_GAME_EX {
namespace {

using Cells = std::vector<G121_Cell>;

Cells bubbleCells() {
  Cells cells;
  for (const G121_BubbleData& bubble : sennavar().BubbleSystem->GetBubbleData()) cells.push_back(bubble.cell);
  // Sorted, so that comparisons don't depend on the order in which the bubbles are kept.
  std::ranges::sort(cells);
  return cells;
}

// As `make play GAME=sennavar LOCAL=1` has it: in the demo lobby, on the offline server.
class SennavarAlone : public testing::Test {
 protected:
  SennavarAlone() {
    heard.add(api.SpinCmd.received, [this](const Json& reply) { played.spins.push_back(reply); });
    heard.add(api.NextFeverCmd.received, [this](const Json& reply) { played.nextFevers.push_back(reply); });
    rest();
  }
  static VyrnSlotGame::SlotGame& game() { return *VyrnSlotGame::SlotGame::Instance(); }
  void rest() {
    // The comma first taps the start button if it is there, then asks whether a spin is possible.
    d.until([this] { return tapFirst(d, {"Main/Start"}), d.canTap("Main/Spin"); }, 600);
  }
  void spin(VyrnSlotGame::DevMode forced) {
    game().gameConfig.CheatKey = forced;
    d.tap("Main/Spin");
    rest();
  }
  int64_t winOnShow() {  // once it has run up
    const auto shown = [this] { return digitsOf(d.read("DemoBar/Win/Number")); };
    d.run(2);
    // Read once a second until two readings are equal; -1 makes sure that there is a second one.
    for (int64_t before = -1; before != shown(); d.run(1)) before = shown();
    return shown();
  }

  Driver d{"sennavar"};
  VyrnSlotGame::SlotAPI& api = VyrnSlotGame::SlotAPI::Instance();
  VyrnSlotGame::SlotGame::Replay played;
  Subscriptions heard;
};

TEST_F(SennavarAlone, PlaysAFreeGameOnTheOfflineServerAndReplaysIt) {
  while (played.nextFevers.empty()) played.spins.clear(), spin(VyrnSlotGame::DevMode::FREE_SPIN);
  // Spins without a free game were cleared before the next try, so one recorded spin is left: the
  // one that led here.
  const Json last = played.nextFevers.back()["data"];
  EXPECT_EQ(last["sg_state"].whole(), 4);
  EXPECT_EQ(winOnShow(), last["total_win_amount"].whole());

  d.tap("DemoBar/Max");
  EXPECT_EQ(d.read("Bet/Field/Lines"), "100 x 100000");
  spin(VyrnSlotGame::DevMode::BIG_WIN);
  EXPECT_EQ(winOnShow(), 100 * 15 * 100'000) << "three hearts on every line";
  d.picture("sennavar_alone.png");

  // The big win was recorded too and has to go, or the replay would not end with the free game's
  // total.
  played.spins.pop_back();
  game().SetReplayData(played);
  game().StartReplay();
  EXPECT_FALSE(d.canTap("Main/Spin"));
  rest();
  EXPECT_EQ(winOnShow(), last["total_win_amount"].whole());

  // Back from the replay to real play: the spin below must pay its full 150,000,000 again.
  game().RestartGame();
  d.run(1);
  spin(VyrnSlotGame::DevMode::BIG_WIN);
  EXPECT_EQ(winOnShow(), 100 * 15 * 100'000);
}

TEST_F(SennavarAlone, TenAutomaticSpinsFollowTheFirstAndEndlessOnesCanBeStopped) {
  const auto choose = [this](size_t fromTheTop) {
    // Holding the spin button for 1.5 seconds opens the menu of automatic spins.
    d.press("Main/Spin");
    d.run(1.5);
    d.release();
    d.run(0.1);
    scene::find("Menu/Items")->children().at(fromTheTop)->get<Button>()->click();
  };
  d.tap("DemoBar/Fast");
  choose(4);
  rest();
  // The spin that starts the series and the ten after it.
  EXPECT_EQ(played.spins.size(), 11u);
  choose(0);
  // Two endless spins on top of the 11 before; after the stop, five idle seconds must not add a
  // 14th.
  d.until([this] { return played.spins.size() == 13; }, 60);
  d.tap("Main/StopAuto");
  rest();
  d.run(5);
  EXPECT_EQ(played.spins.size(), 13u);
}

TEST_F(SennavarAlone, SkipEndsTheWinShow) {
  game().gameConfig.CheatKey = VyrnSlotGame::DevMode::SUPER_WIN;
  d.tap("Main/Spin");
  d.until([this] { return d.canTap("Main/Skip"); });
  d.tap("Main/Skip");
  d.until([this] { return d.canTap("Main/Spin"); }, 5);
  // Skipping shortens the show but not the win, which must still be 50,000.
  EXPECT_EQ(winOnShow(), 100 * 100 * 5);
}

TEST_F(SennavarAlone, TheRulesTellTheServersFreeSpins) {
  d.tap("DemoBar/Info");
  d.run(0.5);
  d.picture("sennavar_pays.png");
  d.tap("Sheet/Next");
  d.run(0.6);
  d.picture("sennavar_rules.png");
  EXPECT_TRUE(d.read("Rule 5/Text").find("8, 10 or 12") != std::string::npos);
}

TEST_F(SennavarAlone, AnemonesOpenFromTheirGatesOn) {
  // Draws the five anemones from left to right, an o for each whose figure is scaled up.
  const auto open = [this] {
    d.run(1);
    std::string all;
    for (int reel = 1; reel <= 5; ++reel)
      all += scene::find(text::format("Anemone {0}/Figure", {reel}))->scale().x > 1 ? 'o' : '.';
    return all;
  };
  while (d.read("Bet/Field/Lines") != "100 x 100") d.tap("Bet/Plus");
  // At this bet three are open, one step lower two, and at the highest bet all five.
  EXPECT_EQ(open(), "..ooo");
  d.tap("Bet/Minus");
  EXPECT_EQ(open(), "...oo");
  EXPECT_TRUE(d.sees("Machine/Tip"));
  d.run(3);
  d.tap("DemoBar/Max");
  EXPECT_EQ(open(), "ooooo");
  EXPECT_FALSE(d.sees("Machine/Tip"));
}

TEST_F(SennavarAlone, ABigBubbleLeavesOneSpinAfterASmallOne) {
  G121_BubbleSystem& bubbles = *sennavar().BubbleSystem;
  bubbles.ReShowBubble({{{0, 1}}, {{2, 1}, G121_BubbleData::Big}, {{4, 9}}});
  bubbles.CheckBubbleCount();
  // The small one at row 1 has risen out of sight. The big one at row 0 still covers row 1 with
  // its lower half, on reels 2 and 3, and so stays for one more spin.
  EXPECT_EQ(bubbleCells(), (Cells{{2, 0}, {4, 8}}));
  EXPECT_TRUE(bubbles.CheckSymbolAnimaShow({3, 1}));
  bubbles.CheckBubbleCount();
  EXPECT_EQ(bubbleCells(), (Cells{{4, 7}}));
}

TEST_F(SennavarAlone, AnExplosionThatDoesNotAddUpIsPassedOver) {
  // Each value has one half of an explosion without the other, and the feature must decline it by
  // returning false.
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
  // Another bet has bubbles of its own, here none, and going back must bring the first bet's
  // again.
  EXPECT_TRUE(bubbleCells().empty());
  visit.d.tap("TotalPlay/MinusBtn");
  EXPECT_EQ(bubbleCells(), won);
  visit.leave();
  visit.enter(gamePlayers().at(0));
  EXPECT_EQ(bubbleCells(), won);
}

TEST(Sennavar, FitsATabletAndALongPhone) {
  for (const auto& [screen, groundWidth, reefY] :
       {std::tuple{Vec2{768, 1024}, 860, -18}, {{720, 1280}, 700, -18}, {{600, 1300}, 860, -48}}) {
    Driver d("app/Blank");
    // Set before the scene is loaded, because the layout is chosen while it starts.
    const Vec2 usual = std::exchange(device().screen, screen);
    scene::load("sennavar/Game121_Sennavar_MG");
    d.until([&d] { return d.canTap("Main/Spin"); });
    // Longer than the 0.1 seconds by which the resizing is put off.
    d.run(0.2);
    EXPECT_EQ(scene::one<CanvasScalerEx>()->m_ReferenceResolution.x, groundWidth);
    EXPECT_EQ(scene::find("Reef")->pos().y, reefY);
    d.picture(text::format("sennavar_{0}.png", {screen.y}));
    d.tap("DemoBar/Info");
    d.run(0.5);
    EXPECT_EQ(scene::find("Board/Sheet")->pos().y, 30) << "upright, every screen is narrow enough";
    // The device is shared, so the next screen and the other tests need the usual size back.
    device().screen = usual;
  }
}

}  // namespace
}  // namespace QEB_GAME_EX
