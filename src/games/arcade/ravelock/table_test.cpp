#include "engine/scene/scene.h"
#include "games/arcade/ravelock/board/bet_item.h"
#include "games/arcade/ravelock/board/bet_panel_ctrl.h"
#include "games/arcade/ravelock/board/ravel_client.h"
#include "games/arcade/ravelock/sea/shark_ctrl.h"
#include "games/test/game_test.h"

namespace {

using namespace ravelock;

struct RavelockTable : GameTest {
  BetPanelCtrl& panel() { return *scene::one<BetPanelCtrl>(); }
  SharkCtrl& sharks() { return *scene::one<SharkCtrl>(); }
  size_t alive() {
    return size_t(std::ranges::count_if(sharks().FoodList, [](const auto& food) { return food->isAlive(); }));
  }
  bool takesBets() { return d.canTap("Items/Item 01"); }
  void untilLeft(double seconds) {
    ASSERT_TRUE(d.until([&] { return std::stod(server.tell("bets")) <= seconds; }, 60));
  }
};

TEST_F(RavelockTable, KeepsBetsWithinTheirLimitsAndRepeatsThemWhileHeld) {
  d.run(1);
  const int64_t before = credit();
  panel().book.limits.m_vecMaxBet[0] = 250;
  d.tap("Bar/Unit"), d.tap("Items/Item 01"), d.tap("Items/Item 01"), d.tap("Items/Item 01");
  EXPECT_EQ(panel().book.bet(0), 250);
  EXPECT_EQ(credit(), before - 250);
  EXPECT_TRUE(d.sees("Limit"));
  EXPECT_FALSE(d.canTap("TopBar/HomeBtn"));
  d.tap("Bar/Clear");
  EXPECT_EQ(credit(), before);
  d.press("Items/Item 12"), d.run(1.1), d.release(), d.run(0.1);
  EXPECT_EQ(panel().book.bet(11), 400) << "three times while it is held, and by the click itself";
  EXPECT_TRUE(d.until([&] { return d.sees("Clock/Number") && d.read("Clock/Number") == "0"; }, 25));
}

TEST_F(RavelockTable, ASharkEatsAllAndBringsTheWinnerBack) {
  d.run(1), d.tap("Items/Item 12"), d.picture("ravelock_bets.png");
  server.deal("goldplus");
  ASSERT_TRUE(d.until([&] { return d.sees("Rush/Glass"); }, 60));
  d.picture("ravelock_rush.png");
  ASSERT_TRUE(d.until([&] { return alive() < 5; }, 60));
  d.picture("ravelock_hunt.png");
  ASSERT_TRUE(d.until([&] { return alive() == 0; }, 60));
  ASSERT_TRUE(d.until([&] { return d.sees("Results/Bonus"); }, 60));
  EXPECT_EQ(alive(), 1u);
  EXPECT_TRUE(sharks().FoodList[scene::one<RavelClient>()->mDrawing.mResultFish]->isAlive());
  d.run(1), d.picture("ravelock_result.png");
  ASSERT_TRUE(d.until([&] { return d.sees("You Win/Number"); }, 10));
  d.run(1.5), d.picture("ravelock_win.png");
  ASSERT_TRUE(d.until([&] { return takesBets(); }, 30));
  d.run(1);
  EXPECT_EQ(credit(), server.money());
  d.tap("Bar/Rebet");
  EXPECT_EQ(panel().book.total(), 10);
}

TEST_F(RavelockTable, WhoLosesTheConnectionInTheHuntFindsItsWinInTheNextRound) {
  d.run(1), d.tap("Items/Item 09"), server.deal("win");
  ASSERT_TRUE(d.until([&] { return alive() < 8; }, 60));
  const int64_t before = server.money();
  server.tell("script drop");
  ASSERT_TRUE(d.until([&] { return !scene::one<SharkCtrl>(); }, 10));
  ASSERT_TRUE(d.until([&] { return takesBets(); }, 100));
  d.run(0.1);
  EXPECT_GT(server.money(), before);
  EXPECT_EQ(credit(), server.money());
}

TEST_F(RavelockTable, NobodyWaitsForAHuntThatWasSleptThrough) {
  d.run(1), d.tap("Items/Item 09");
  ASSERT_TRUE(d.until([&] { return d.sees("Results/Main"); }, 80));
  Loop::frame(40);  // the phone is aside
  EXPECT_TRUE(d.until([&] { return takesBets(); }, 40));
}

TEST_F(RavelockTable, AWordThatIsLostDoesNotEndTheRounds) {
  for (const char* lost : {"game>3", "game>12", "game>13", "game>14"}) {  // an answer to a bet, and each step
    d.run(1), d.tap("Items/Item 09");
    server.fault(lost, "drop");
    ASSERT_TRUE(d.until([&] { return !takesBets(); }, 40)) << lost;
    ASSERT_TRUE(d.until([&] { return takesBets(); }, 200)) << lost;
    d.run(0.1);
    EXPECT_EQ(message(), "") << lost;
    EXPECT_EQ(credit(), server.money()) << lost;
  }
}

TEST_F(RavelockTable, ATableThatOpensNoMoreRoundsIsJoinedAnew) {
  server.fault("game>11", "drop", "", -1);
  visit.seeOpenedAnew(400);
  EXPECT_EQ(message(), "");
}

TEST_F(RavelockTable, WhoseCreditGoesElsewhereLosesTheBetAndNotTheVisit) {
  d.run(1), d.tap("Items/Item 09");
  server.tell("money 3");
  ASSERT_TRUE(d.until([&] { return !message().empty() && !takesBets(); }, 40));
  d.tap("MessageBox/Window/Btn_Confirm");
  ASSERT_TRUE(d.until([&] { return takesBets(); }, 200));
  d.run(0.1);
  EXPECT_EQ(credit(), 3);
}

TEST_F(RavelockTable, WhoClearsTheBetsAndLeavesPaysNothing) {
  const int64_t before = server.money();
  d.tap("Items/Item 09"), untilLeft(14);
  d.tap("Bar/Clear"), waitToTap("TopBar/HomeBtn"), d.tap("TopBar/HomeBtn");
  d.run(25);
  EXPECT_EQ(server.money(), before);
}

TEST_F(RavelockTable, AfterASilentCloseTheBetsAreThoseThatTheServerHolds) {
  server.deal("lose");
  d.tap("Items/Item 09"), untilLeft(4);
  server.tell("silence 9");
  d.tap("Items/Item 09"), d.tap("Items/Item 10");
  d.run(20);
  EXPECT_EQ(panel().book.total(), 10);
  EXPECT_EQ(credit(), server.money());
}

TEST_F(RavelockTable, ASharkThatIsNearTheMiddleComesToRestThere) {
  SharkInstance& shark = *sharks().SharkList[2];
  for (const auto& [at, way] : {std::pair<eng::Vec2, eng::Vec2>{{-4, -21}, {0.9851f, -0.1721f}},
                                {{31, -6}, {-0.1965f, -0.9805f}},
                                {{-17, -21}, {-0.5193f, 0.8546f}}}) {
    shark.RunShark(at, way, 1);
    shark.StartEmitting();
    EXPECT_TRUE(d.until([&] { return shark.IsEmitFinish(); }, 10)) << at.x;
  }
}

TEST_F(RavelockTable, WithoutASharkTheWinnerIsNeverBitten) {
  d.tap("Items/Item 09"), server.deal("lose");
  ASSERT_TRUE(d.until([&] { return d.sees("Results/Main"); }, 80));
  EXPECT_EQ(alive(), 1u);
  EXPECT_FALSE(d.sees("Results/Food"));
  EXPECT_GE(scene::one<RavelClient>()->mDrawing.mResultFish, 4u);
}

}  // namespace
