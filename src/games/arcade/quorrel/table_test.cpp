#include "app/config/common_string_table.h"
#include "app/top/top_view_model.h"
#include "app/version.h"
#include "engine/scene/scene.h"
#include "games/arcade/quorrel/main_game.h"
#include "games/test/game_test.h"

namespace {

std::string noBets(size_t count) { return std::string(8 * count, '0'); }

struct QuorrelTable : GameTest {
  void waitFor(betting::RoundLink::EM_GAME_STATE state) {
    ASSERT_TRUE(d.until([state] { return scene::one<betting::RoundLink>()->m_iStu == state; }, 300));
  }
  std::string nextMessage(double limit) {
    return d.until([] { return TopViewModel::Instance().IsShowMessageUI(); }, limit) ? d.read("MessageBox/Window/Text")
                                                                                     : "none";
  }
  void confirmAndReachTheLobby() {
    d.run(0.3), d.tap("MessageBox/Window/Btn_Confirm");
    EXPECT_TRUE(d.until([] { return scene::current() == "Lobby3_1"; }));
  }
  std::string lastSent(const std::string& type) { return server.journal("game<" + type).back().text; }
  std::string roundNo() { return server.journal("game>2").back().text.substr(0, 8); }
  std::string lastLog() {
    std::string words;
    const std::string hex = lastSent("81");
    for (size_t at = 0; at < hex.size(); at += 2) words += char(std::stoi(hex.substr(at, 2), nullptr, 16));
    return words;
  }
  bool tellsFailure() {
    using Words = plexaslib::CommonStringTable;
    return d.sees("Table/Note/Band") && d.read("Table/Note/Band") == Words::GetMsg(Words::SYS_CONFIRM_FAILURE);
  }
  void confirmAndGet(const std::string& result) {
    server.fault("game>30", "content",
                 roundNo() + result + "0c00" + noBets(12) + "0300" + noBets(3) +
                     "00000000"
                     "01");
    d.tap("Fields/Field 01"), d.tap("ChipBar/Row/Confirm"), d.run(0.5);
  }

  void beginBettingDuringTheResult(const std::string& seconds) {
    waitFor(betting::RoundLink::GAME_STATE_SETTLE);
    // Its number, no last round, no colours, no odds, a seed; then no bets, and the seconds.
    server.push("game", 2, "ff000000" + std::string(38, '0'));
    server.push("game", 20, "00000000" + seconds);
    d.run(9.5);
  }
};

TEST_F(QuorrelTable, BetsGoOutOnceAtTheEndWithoutAConfirm) {
  const int64_t before = server.money();
  const int sent = server.count("game<30");
  d.tap("ChipBar/Row/Unit"), d.tap("Fields/Field 08"), d.tap("Fields/Field 15");
  waitFor(betting::RoundLink::GAME_STATE_PLAY);
  EXPECT_EQ(server.count("game<30") - sent, 1);
  EXPECT_EQ(lastSent("30"), roundNo() + "0c00" + noBets(7) + "0a000000" + noBets(4) + "0300" + noBets(2) +
                                "0a000000"
                                "14000000"
                                "01");
  EXPECT_EQ(server.money(), before - 200);
  EXPECT_EQ(credit(), before - 200);
}

TEST_F(QuorrelTable, AnEarlyStopSendsTheLastBetsThoughThePanelHasGone) {
  const int sent = server.count("game<30");
  const std::string second = d.read("Board/Panel/Corner/Number");
  ASSERT_TRUE(d.until([&] { return d.read("Board/Panel/Corner/Number") != second; }));
  server.push("game", 3, roundNo());
  d.run(1.5);
  EXPECT_FALSE(d.sees("Fields/Field 01"));
  d.run(0.6);
  EXPECT_EQ(server.count("game<30") - sent, 1);
}

TEST_F(QuorrelTable, ALateRoundIsSatOutWithSixteenSecondsLeft) {
  beginBettingDuringTheResult("10000000");
  EXPECT_TRUE(d.sees("Table/Wait"));
}

TEST_F(QuorrelTable, ALateRoundIsPlayedWithSeventeen) {
  beginBettingDuringTheResult("11000000");
  EXPECT_TRUE(d.canTap("Fields/Field 01"));
  EXPECT_EQ(d.read("Table/Round"), "Round No. 255");
}

TEST_F(QuorrelTable, ADrawingIsShownAsItsBytesSay) {
  // Extra odds of 4 on a red lion, 40 in all, and a black card; then a win of 123.5 credits.
  server.fault("game>4", "content",
               roundNo() +
                   "05"
                   "05"
                   "0c"
                   "01"
                   "01"
                   "28000000"
                   "01"
                   "00"
                   "000004"
                   "0000"
                   "00"
                   "0000"
                   "00");
  server.fault("game>5", "content", roundNo() + "d3040000");
  waitFor(betting::RoundLink::GAME_STATE_PLAY);
  d.run(11.9);
  EXPECT_FALSE(d.sees("Extra/Tag/Sign"));
  d.run(0.3);
  EXPECT_EQ(scene::find("Extra/Tag/Sign")->get<Image>()->picture->name, "4x");
  waitFor(betting::RoundLink::GAME_STATE_SETTLE);
  EXPECT_EQ(lastSent("4"), roundNo());
  EXPECT_EQ(scene::find("Awards/Pair 01/Animal")->get<Image>()->picture->name, "lion_red");
  EXPECT_EQ(d.read("Awards/Pair 01/AnimalOdds"), "*10");
  d.run(7);
  EXPECT_EQ(d.read("Awards/Pair 01/AnimalOdds"), "*40");
  EXPECT_EQ(d.read("Show/Board/Bet 04/Odds"), "40");
  EXPECT_EQ(d.read("Show/Win/Amount"), "BIG WIN 12350");
  d.run(2.5);
  EXPECT_EQ(credit(), server.money()) << "the session's money holds";
}

TEST_F(QuorrelTable, AfterNoBetTheBoardStandsAndIsSentAgainAtTheEnd) {
  confirmAndGet("05");
  const std::string first = lastSent("30");
  const int sent = server.count("game<30");
  EXPECT_TRUE(tellsFailure());
  d.run(2);
  EXPECT_FALSE(d.sees("Table/Note/Band"));
  d.tap("Fields/Field 02");
  EXPECT_EQ(d.read("Fields/Field 02/Bet"), "0");
  EXPECT_EQ(credit(), server.money() - 50);
  waitFor(betting::RoundLink::GAME_STATE_PLAY);
  EXPECT_EQ(server.count("game<30"), sent + 1);
  EXPECT_EQ(lastSent("30"), first);
  EXPECT_EQ(d.read("ChipBar/Row/TotalBet/Label"), "50");
  EXPECT_EQ(credit(), server.money());
}

TEST_F(QuorrelTable, ARefusedBetIsToldThroughTheDrawingAndTheNextOneIsTaken) {
  confirmAndGet("01");
  EXPECT_TRUE(d.canTap("TopBar/HomeBtn"));
  waitFor(betting::RoundLink::GAME_STATE_PLAY);
  d.run(3);
  EXPECT_TRUE(tellsFailure());
  EXPECT_EQ(d.read("ChipBar/Row/TotalBet/Label"), "0");
  ASSERT_TRUE(d.until([this] { return d.canTap("Fields/Field 01"); }, 300));
  EXPECT_FALSE(d.canTap("ChipBar/Row/Rebet"));
  visit.play("win");
  d.step(2), d.tap("ChipBar/Row/Rebet");
  EXPECT_EQ(d.read("Fields/Field 01/Bet"), "50");
}

TEST_F(QuorrelTable, ADrawingOfAnotherRoundIsReportedAndAcknowledgedUnseen) {
  const int acknowledged = server.count("game<4");
  server.fault("game>4", "patch", "0:ff000000");
  ASSERT_TRUE(d.until([&] { return server.count("game<4") > acknowledged; }, 40));
  EXPECT_EQ(lastSent("4"), roundNo());
  EXPECT_NE(lastLog().find("recvNo = 255, state = GAME_STATE_BETTING"), std::string::npos) << lastLog();
  visit.comeToRest();
  visit.play("win");
}

TEST_F(QuorrelTable, ALateRefusalIsToldWhileTheRingTurns) {
  server.fault("game>30", "drop");
  d.tap("Fields/Field 01");
  waitFor(betting::RoundLink::GAME_STATE_PLAY);
  d.run(2);
  EXPECT_FALSE(tellsFailure());
  server.push("game", 30, roundNo() + "060c00" + noBets(12) + "0300" + noBets(3) + "0000000001");
  d.run(0.5);
  EXPECT_TRUE(tellsFailure());
  EXPECT_EQ(d.read("ChipBar/Row/TotalBet/Label"), "0");
}

TEST_F(QuorrelTable, WhoMissesAnOpeningPlaysTheNextRound) {
  waitFor(betting::RoundLink::GAME_STATE_SETTLE);
  server.fault("game>2", "drop");
  waitFor(betting::RoundLink::GAME_STATE_BETTING);
  EXPECT_FALSE(TopViewModel::Instance().IsShowMessageUI());
}

TEST_F(QuorrelTable, ARefusedRoomIsNamedAndLeadsToTheLobby) {
  for (const auto& [result, words] :
       {std::pair{"02", "This room is full. Please choose another one.\n(PLAYER_JOINROOM_ROOM_IS_FULL)"},
        {"09", "Something went wrong. Please try again.\n(9)"}}) {
    server.fault("game>1", "content", result);
    server.tell("script drop");
    EXPECT_EQ(nextMessage(60), words);
    confirmAndReachTheLobby();
    d.run(2);
    visit.enter(gamePlayers().at(0));
  }
  EXPECT_EQ(lastSent("1"), "42000000");
}

TEST_F(QuorrelTable, TestersAskForAPrizeByOneSignedByte) {
  EXPECT_FALSE(d.sees("CheatPanel/CheatBtn"));
  visit.leave();
  plexaslib::VersionEx::IS_RELEASE_VERSION = false;
  visit.enter(gamePlayers().at(0));
  for (const auto& [entry, key] : {std::pair{1, "ff"}, {9, "08"}}) {
    d.tap("CheatPanel/CheatBtn");
    scene::find("CheatBtn/MenuBg/List/Entries")->children().at(size_t(entry))->get<Button>()->click();
    d.step(2);
    EXPECT_EQ(lastSent("80"), key);
  }
  d.tap("Fields/Field 01");
  ASSERT_TRUE(d.until([this] { return d.sees("Free/Drum") && d.read("Free/Drum/Count") == "12"; }, 60));
  ASSERT_TRUE(d.until([this] { return d.sees("Free/Left"); }));
  EXPECT_EQ(d.read("Free/Left"), "12");
  waitFor(betting::RoundLink::GAME_STATE_SETTLE);
  EXPECT_TRUE(d.sees("Free/Lamp 12"));
  EXPECT_TRUE(d.sees("Awards/Pair 12"));
}

}  // namespace
