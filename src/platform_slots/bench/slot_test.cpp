/*
 * Plays rounds in the bench scenes through the buttons that a player taps, from the request to the
 * finished award, and checks reels, win amount and jackpot pools on the way. Bench wraps the
 * driver and treats a Spin button that can be tapped as the sign that a round is over. The last
 * two tests need no scene: they feed small replies straight to the parsers.
 */
#include <gtest/gtest.h>

#include "engine/scene/scene.h"
#include "engine/test/driver.h"
#include "platform_slots/award/trace_symbol.h"
#include "platform_slots/client/slot_game.h"
#include "platform_slots/client/slot_lobby_agent.h"
#include "platform_slots/core/slot_gdk.h"
#include "platform_slots/jackpot/jackpot_pools.h"
#include "platform_slots/reels/wheel_block_controller.h"

namespace QEB_GAME_EX {
namespace {

struct Bench {
  // The scene must be loaded before reels is looked up in it, hence the order of the two members;
  // rest() runs when both exist.
  explicit Bench(std::string_view scene) : d(scene) { rest(); }

  void rest() {
    d.until([this] { return d.canTap("Main/Spin"); }, 60);
  }
  void spin(int cheatKey) {
    // The key is captured by value, since the command is called after this function's argument is
    // gone. The command stays set until the next spin replaces it.
    VyrnSlotGame::SlotAPI::Instance().SpinCmd.set = [cheatKey] {
      return Json::object()
          .set("game_id", "qebTessilys")
          .set("bet_id", 1)
          .set("bet_lines_or_ways", 50)
          .set("dev_mode", cheatKey);
    };
    d.tap("Main/Spin");
  }
  // This has one strip for each reel in the order of WheelAry, so it can be compared directly with
  // the controller's result.
  ReelGrid shown() const {
    ReelGrid grid;
    for (const auto& reel : reels->WheelAry)
      for (grid.emplace_back(); const auto& view : reel->m_SymbolAryCVUI) grid.back().push_back(int16_t(view->id()));
    return grid;
  }

  Driver d;
  Ref<CVUI_WheelBlockControllerEx> reels = scene::one<CVUI_WheelBlockControllerEx>();
};

TEST(PlatformSlot, LongAndRecyclingReelsStopOnTheResultAndALargeWinCanBeSkipped) {
  Bench bench("platform_bench");
  scene::one<TraceSymbolCtrl>()->ShowTrace();
  bench.spin(9);
  bench.d.until([&] { return bench.d.sees("Count"); });
  bench.d.run(2);
  // The comparison is made while the win is still counting, before the award is skipped, when the
  // reels already have to show the result.
  EXPECT_EQ(bench.shown(), bench.reels->GetResultAry());
  bench.d.picture("platform_bench_win.png");
  VyrnSlotGame::SlotGame::Instance()->SkipAward();
  bench.rest();
  EXPECT_NE(bench.d.read("DemoBar/Win/Number"), "0");
}

TEST(PlatformSlot, AQuickStopEndsOneSpinAndNotTheNext) {
  Bench bench("platform_bench");
  const auto secondsToStop = [&](bool hurries) {
    bench.spin(2);
    // The clock starts after the tap, so it covers the wait for the Stop button as well as the
    // turning. Both spins pay that alike, and the comparison stays fair.
    const double begun = Clock::real();
    bench.d.until([&] { return bench.d.canTap("Main/Stop"); });
    if (hurries) bench.d.tap("Main/Stop");
    bench.d.until([&] { return bench.reels->GameStatus == WheelStatus::AllStopped; });
    const double secs = Clock::real() - begun;
    bench.rest();
    return secs;
  };
  // The hurried spin goes first on purpose. If its quick stop were kept, the second spin would be
  // short too and the difference of half a second would be missing.
  const double hurried = secondsToStop(true);
  EXPECT_GT(secondsToStop(false), hurried + 0.5);
}

TEST(PlatformSlot, AWonPoolStandsUntilItsShowIsOver) {
  Bench bench("platform_bench");
  InGameJackpotPoolsCtrl& pools = *scene::one<InGameJackpotPoolsCtrl>();
  bench.d.run(3);
  const double before = pools.m_JackpotPoolAry[1]->JackpotTargetPool();
  EXPECT_GT(before, 0);
  pools.PlayerGetJackpotAward(1, 777);
  // Twelve seconds are given for the ordinary count to overwrite the 777, which it must not do
  // until AllPoolCounter sets the pools counting again.
  bench.d.run(12);
  EXPECT_EQ(bench.d.read("Pool 1/Amount"), "777");
  pools.AllPoolCounter();
  bench.d.run(0.1);
  EXPECT_NEAR(pools.m_JackpotPoolAry[1]->JackpotNowPool(), before, before / 100);
}

TEST(PlatformSlot, APoolByTheBetCountsFromTheLeastBetOn) {
  Bench bench("platform_bench");
  const InGameJackpotPoolItem& pool = *scene::one<InGameJackpotPoolsCtrl>()->m_JackpotPoolAry[0];
  bench.d.run(3);
  EXPECT_EQ(pool.JackpotTargetPool(), 0);  // this server tells no base rates
  bench.d.tap("DemoBar/Max");
  bench.d.run(0.5);
  EXPECT_TRUE(bench.d.sees("Tip 0"));
  const double whole = VyrnSlotGame::SlotLobbyAgent::Instance().InGameJpRespJson["data"]["0"].number();
  EXPECT_EQ(pool.JackpotTargetPool(), whole);
  // The shown amount starts a little below its target and climbs, so half a second after the
  // change it lies between 99 and 100 percent of the whole.
  EXPECT_GT(pool.JackpotNowPool(), whole * 0.99);
  EXPECT_LT(pool.JackpotNowPool(), whole);
}

TEST(PlatformSlot, TheWinnersStayWhileAFingerHoldsThem) {
  Bench bench("platform_bench");
  bench.d.run(0.5);
  VyrnSlotGame::SlotGame::Instance()->ClickJPWinnerListContent(0);
  bench.d.run(5);
  VyrnSlotGame::SlotGame::Instance()->ReleaseJPWinnerListContent(0);
  // The list closes about three seconds after the release: it is there at 2.9 and gone at 3.4. The
  // five seconds of holding before that do not count.
  bench.d.run(2.9);
  EXPECT_TRUE(bench.d.sees("Winners/List"));
  bench.d.run(0.5);
  EXPECT_FALSE(bench.d.sees("Winners/List"));
  bench.d.tap("Pool 0");
  bench.d.run(5);
  EXPECT_TRUE(bench.d.sees("Winners/List"));
}

TEST(PlatformSlot, TheRulesOpenAtThePageAboutTheExtraBet) {
  Bench bench("platform_bench");
  VyrnSlotGame::SlotGame::Instance()->OpenExtraBetInfo();
  bench.d.run(0.5);
  EXPECT_TRUE(bench.d.sees("Pages/Page 2") && !bench.d.sees("Pages/Page 1"));
}

TEST(PlatformSlot, PlaysACannedFreeGame) {
  Bench bench("platform_bench/Canned");
  // The button is tapped directly, not through Bench::spin, so this test puts no request of its
  // own in place.
  bench.d.tap("Main/Spin");
  bench.d.until([&] { return bench.d.sees("Suspense 3"); });
  bench.d.until([&] { return bench.d.canTap("Main/Start"); });
  bench.d.tap("Main/Start");
  bench.d.until([&] { return bench.d.sees("Main/Free"); });
  bench.d.picture("platform_bench_free.png");
  EXPECT_EQ(bench.d.read("Main/Free"), "1/1");
  bench.rest();
  bench.d.run(3);
  EXPECT_EQ(bench.shown()[0], (Strip{11, 12, 10, 14, 15}));
  EXPECT_EQ(bench.d.read("DemoBar/Win/Number"), "150");
}

TEST(PlatformReplies, NumberedObjectsAreReadInTwoWays) {
  // Key 1 is absent. contiguousGrid ends at that gap, while indexedGrid passes over it; with three
  // members it looks as far as key 2, so the entry under 3 is not reached.
  const Json gapped = Json::parse(R"({"0": [1], "2": [2], "3": [3]})");
  EXPECT_EQ(contiguousGrid(gapped), (ReelGrid{{1}}));
  EXPECT_EQ(indexedGrid(gapped), (ReelGrid{{1}, {2}}));
}

TEST(PlatformReplies, AmountsRoundToTheEvenNeighbourAndALineNeedsItsCells) {
  // 12.5 lies exactly between two whole numbers and goes to the even 12, while 12.75 is simply
  // nearer to 13.
  const SpinResultExArgs spin = ParseSpinData(Json::parse(R"({"total_win_amount": 12.5, "this_win_amount": 12.75})"));
  EXPECT_EQ(spin.TotalWin, 12);
  EXPECT_EQ(spin.ThisWin, 13);
  EXPECT_EQ(spin.GameStatusData.SpecialGameID, -1);
  EXPECT_THROW(ParseWheelResultData(Json::parse(R"({"bingo": [{"win": 5}]})")), Error);
}

}  // namespace
}  // namespace QEB_GAME_EX
