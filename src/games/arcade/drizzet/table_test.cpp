#include "app/top/top_view_model.h"
#include "engine/scene/scene.h"
#include "framework/game/cheat/cheat_panel_test.h"
#include "games/arcade/common/climb/board/bet_panel_record.h"
#include "games/arcade/common/climb/race/monkey_game_ctrl.h"
#include "games/arcade/drizzet/main_game.h"
#include "games/test/behind.h"
#include "games/test/game_test.h"

namespace {

using Flow = Drizzet_BetMainGameCtrl;

struct DrizzetTable : GameTest {
  void waitFor(betting::RoundLink::EM_GAME_STATE state) {
    ASSERT_TRUE(d.until([state] { return scene::one<betting::RoundLink>()->m_iStu == state; }, 120));
  }
  std::string message() { return TopViewModel::Instance().IsShowMessageUI() ? d.read("MessageBox/Window/Text") : ""; }
};

TEST_F(DrizzetTable, BetsAreReportedAndGoOutOnceAtTheEndWithoutAConfirm) {
  const int64_t before = credit();
  const int sent = server.count("game<60");
  d.tap("ChipBar/Row/Unit"), d.tap("Panels/Panel 7"), d.tap("Panels/Tie");
  d.run(17);
  d.picture("drizzet_bets.png");
  EXPECT_EQ(server.count("game<60") - sent, 8);
  EXPECT_EQ(server.money(), before) << "a report is not charged";
  waitFor(Flow::GAME_STATE_PLAY);
  int finals = 0;
  for (const auto& request : server.journal("game<60"))
    finals += request.text.substr(8, 8) == "c8000000" && request.text.ends_with("02000000");
  EXPECT_EQ(finals, 1);
  EXPECT_EQ(credit(), before - 200);
}

TEST_F(DrizzetTable, BetsBelowTheMinimumAreTakenBack) {
  const int64_t before = credit();
  scene::one<climb::BetPanelRecord>()->book.limits.m_iMinTotalBet = 500;
  d.tap("Panels/Panel 7");
  waitFor(Flow::GAME_STATE_PLAY);
  EXPECT_NE(message(), "");
  EXPECT_TRUE(d.sees("Note/Band"));
  EXPECT_EQ(credit(), before);
  EXPECT_EQ(server.money(), before);
}

struct DrizzetLateRound : DrizzetTable {
  void beginDuringTheWin(const std::string& seconds) {
    d.tap("Panels/Bank");
    waitFor(Flow::GAME_STATE_SETTLE);
    server.fault("game>50", "drop", "", -1);
    // The round's number, no last round, no odds, the seconds, the players.
    server.push("game", 10, "ff000000" + std::string(44, '0') + "0000" + seconds + "01000000");
    server.fault("game>10", "drop");
    d.run(6);
  }
};

TEST_F(DrizzetLateRound, IsSkippedWithSixteenSecondsLeft) {
  beginDuringTheWin("10000000");
  EXPECT_GT(digitsOf(d.read("Hints/Wait/Number")), 60) << "a whole round, and the end of this one";
  EXPECT_EQ(d.read("ChipBar/Row/TotalBet/Label"), "0");
  EXPECT_FALSE(d.canTap("Panels/Panel 0"));
}

TEST_F(DrizzetLateRound, IsPlayedWithSeventeen) {
  beginDuringTheWin("11000000");
  EXPECT_TRUE(d.canTap("Panels/Panel 0"));
}

TEST_F(DrizzetTable, AWordThatIsLostDoesNotEndTheRounds) {
  for (const char* lost : {"game>60", "game>20", "game>40"}) {
    d.tap("Panels/Panel 7");
    server.fault(lost, "drop");
    const int openings = server.count("game>10");
    ASSERT_TRUE(d.until([&] { return server.count("game>10") > openings; }, 200)) << lost;
    waitFor(Flow::GAME_STATE_BETTING);
    d.run(1);
    EXPECT_EQ(message(), "") << lost;
    EXPECT_EQ(credit(), server.money()) << lost;
  }
}

TEST_F(DrizzetTable, WhoMissesAnOpeningJoinsAnew) {
  waitFor(Flow::GAME_STATE_SETTLE);
  const int joins = server.count("game>0");
  server.fault("game>10", "drop");
  ASSERT_TRUE(d.until([&] { return server.count("game>0") > joins; }, 60));
  EXPECT_EQ(message(), "");
}

TEST_F(DrizzetTable, WhoseDrawingCannotBePlayedPlaysTheNextRound) {
  d.expect("two winners");
  server.fault("game>30", "patch", text::format("{0}:09", {behind(uint32_t(), uint16_t())}));  // who wins
  const int joins = server.count("game>0");
  waitFor(Flow::GAME_STATE_PLAY);
  waitFor(Flow::GAME_STATE_BETTING);
  EXPECT_EQ(server.count("game>0"), joins);
  visit.play("win");
}

TEST(DrizzetAlone, MakesItsRoundsUpAndPaysThem) {
  Driver d("drizzet");
  ASSERT_TRUE(d.until([&] { return d.canTap("Panels/Bank"); }));
  d.step(1);
  const int64_t before = digitsOf(d.read("TopBar/Credit/Number"));
  for (const char* side : {"Panels/Bank", "Panels/Tie", "Panels/Player"}) d.tap(side);
  d.run(1);
  EXPECT_FALSE(d.canTap("TopBar/HomeBtn"));
  const std::string newest = d.read("Row 0/Round/Pair");
  ASSERT_TRUE(d.until([&] { return d.canTap("ChipBar/Row/Rebet"); }, 120));
  d.step(2);
  EXPECT_TRUE(d.canTap("TopBar/HomeBtn"));
  EXPECT_EQ(d.read("Row 1/Round/Pair"), newest);
  EXPECT_EQ(digitsOf(d.read("TopBar/Credit/Number")), before - 500 + (d.read("Row 0/Round/Side") == "TIE" ? 900 : 400));
}

TEST(DrizzetAlone, KeysCutTheBettingShortAndAskForARace) {
  Driver d("drizzet");
  ASSERT_TRUE(d.until([&] { return d.canTap("Panels/Bank"); }));
  scene::one<Flow>()->m_fakeServer.m_bCanUseCheatTime = true;
  d.run(1.1);
  d.key("t"), d.key("a");
  d.run(3);
  EXPECT_FALSE(d.canTap("Panels/Bank"));
  EXPECT_TRUE(d.until([&] { return d.sees("Special/Bonus/Number 1"); }, 120));
}

struct DrizzetTesters : Testers, DrizzetTable {};

TEST_F(DrizzetTesters, GetFreeMonkeysWhoseLikenessesWaitAtTheTopForOneRace) {
  choose(d, "BONUSX4 FREE 2");
  d.tap("Panels/Panel 7");
  ASSERT_TRUE(d.until([&] { return d.sees("Result/Table/Six"); }, 120));
  d.picture("drizzet_finish.png");
  EXPECT_EQ(d.read("Special/Bonus/Number 1"), "x4");
  const auto riders = [] {
    return std::ranges::count_if(scene::one<climb::MonkeyGameCtrl>()->m_MonkeyCtrl, [](const auto& monkey) {
      EXPECT_NE(monkey->object().activeSelf(), monkey->m_CloudWinMonkey->activeSelf());
      return monkey->m_CloudWinMonkey->activeSelf();
    });
  };
  EXPECT_EQ(riders(), 2);
  ASSERT_TRUE(d.until([&] { return d.sees("Race/ReadyGo"); }, 120));
  EXPECT_EQ(riders(), 0);
}

}  // namespace
