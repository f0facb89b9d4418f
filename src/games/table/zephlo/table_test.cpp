#include "games/table/common/dice/table_test.h"

#include "engine/service/store.h"
#include "framework/game/cheat/cheat_panel_test.h"
#include "games/table/zephlo/states.h"

namespace {

struct ZephloTable : DiceTableTest {
  ZephloTable() : DiceTableTest("zephlo") {}
  Zephlo_GlobalResource& hub() { return *scene::one<Zephlo_GlobalResource>(); }
};

TEST_F(ZephloTable, ALuckyAreaPaysTwiceItsOdds) {
  enter("PX_Zephlo");
  const int64_t before = credit();
  EXPECT_EQ(d.read("Limits/Words"), "Zephlo Limits 10 - 50K");
  put(7, 2);
  put(5, 0), put(4, 8), put(0, 8);
  EXPECT_EQ(credit(), before - 2000);
  hub().join->Send_CheatKey(222, 2);
  d.run(9);
  d.picture("zephlo_bets.png");
  waitFor(GAME_STATE_PLAY);
  // The total, 50 areas, final.
  EXPECT_EQ(lastSent(60),
            "d0070000"
            "3200"
            "e8030000"
            "00000000"
            "e8030000" +
                std::string(47 * 8, '0') + "02000000");
  d.run(0.7);
  d.picture("zephlo_announcement.png");
  d.run(2.6);
  d.picture("zephlo_lucky.png");
  d.run(1.7);
  d.picture("zephlo_cup.png");
  d.run(3.9);
  d.picture("zephlo_open.png");
  waitFor(GAME_STATE_SETTLE);
  EXPECT_EQ(facesOnTop(), 222);
  EXPECT_EQ(d.read("Drawn/Word"), "TRIPLE");
  d.run(2);
  EXPECT_EQ(d.read("Win/Show/Plate/Amount"), "341,000");
  d.picture("zephlo_super_win.png");
  waitFor(GAME_STATE_BETTING);
  EXPECT_EQ(credit(), before - 2000 + 341000);
}

TEST_F(ZephloTable, BetsAreRepeatedUntilTheTableIsCleared) {
  enter("PX_Zephlo");
  put(3, 44);
  d.tap("TopBar/Auto");
  d.tap("BetBar/Confirm");
  nextRound();
  EXPECT_EQ(book().bet(44), 100);
  d.tap("TopBar/Save 1/Save");
  d.tap("BetBar/Clear");
  nextRound();
  EXPECT_EQ(book().total(), 0);
  d.tap("TopBar/Save 1/Load");
  EXPECT_EQ(book().bet(44), 100);
}

TEST_F(ZephloTable, WhoComesBackFindsAnEmptyTable) {
  enter("PX_Zephlo");
  put(3, 44);
  d.tap("TopBar/Auto");
  rejoinIn(GAME_STATE_SETTLE);
  EXPECT_EQ(book().total(), 0);
}

TEST_F(ZephloTable, WhoComesBackToAResultIsShownItsWinOnce) {
  enter("PX_Zephlo");
  server.deal("win");
  put(3, 44), d.tap("BetBar/Confirm");
  waitFor(GAME_STATE_PLAY);
  server.fault("http>/content/*", "close", "", -1);  // so that he is back when it is paid
  server.tell("script drop");
  ASSERT_TRUE(d.until([&] { return server.books().won > 0; }, 50));
  server.tell("clear");
  int64_t excess = 0;
  ASSERT_TRUE(d.until([&] {
    if (scene::find("LoadingGame")) return false;
    excess = std::max(excess, credit() - server.money());
    return d.canTap(area(3) + "/Cloth");
  }, 60));
  EXPECT_EQ(excess, 0);
}

TEST_F(ZephloTable, WhoComesBackAfterTheResultReadsWhatHeHasWon) {
  enter("PX_Zephlo");
  server.deal("win");
  put(3, 44), d.tap("BetBar/Confirm");
  waitFor(GAME_STATE_PLAY);
  server.tell("script drop"), server.tell("silence 24");
  ASSERT_TRUE(d.until([&] { return d.sees("Won Away/Band"); }, 60));
  EXPECT_EQ(digitsOf(d.read("Won Away/Band/Words")), server.books().won);
}

TEST_F(ZephloTable, ARefusedBetIsToldAndMayBeRepeatedIfItWasOnlyNotTaken) {
  enter("PX_Zephlo");
  d.run(3);  // until the countdown runs
  expectRefusalsAndTheRetry("game>60", behind(uint32_t(), int32_t(), std::vector<int32_t>(50)), "BetBar/Confirm",
                            "Bets sent successfully", "Confirm failure");
}

TEST_F(ZephloTable, AnOldSavedBetMovesIntoTheFoldersOfTheFirstTheme) {
  enter("PX_Zephlo");
  const std::string folder = betting::SaveBet::userFolder();
  betting::SaveBet{{8}, {500}}.write(folder + "/gamesave2.save");
  rejoinIn(GAME_STATE_PLAY);
  EXPECT_FALSE(files::has(folder + "/gamesave2.save"));
  EXPECT_TRUE(files::has(folder + "/3841/gamesave2.save"));
  d.run(0.2);
  d.tap("TopBar/Save 2/Load");
  EXPECT_EQ(book().bet(8), 500);
}

TEST_F(ZephloTable, OnePanelShowsAtATime) {
  enter("PX_Zephlo");
  d.tap("Latest");
  d.tap("History/Pager/Older");
  d.tap("History/Language");
  EXPECT_EQ(d.read("History/Pager/Page"), "2/10");
  d.picture("zephlo_history.png");
  hub().join->data.m_vecDiceHistory = {456, 356, 222, 123, 566};
  hub().topBar->history->RefreshHisInfoData();
  EXPECT_EQ(d.read("Statistics/Rates"), "Big: 60%    Triple: 20%    Small: 20%");
  d.tap("TopBar/OddsBtn");
  EXPECT_FALSE(hub().topBar->_historyRoot->activeSelf());
  EXPECT_EQ(d.read("Odds Table/Row 05/Odds"), "170:1");
}

TEST_F(ZephloTable, TheTableSlidesAsideForTheDealer) {
  enter("PX_Marvosk2");
  EXPECT_EQ(d.read("Limits/Words"), "Marvosk II Limits 10 - 50K");
  put(3, 0);
  d.run(6);
  d.picture("zephlo_dealer_bets.png");
  d.tap("Move/Switch");
  d.run(1);
  EXPECT_EQ(d.read("Move/Switch/Word"), "BOARD");
  d.picture("zephlo_dealer.png");
  d.tap("Move/Right");
  waitFor(GAME_STATE_PLAY);
  d.run(4.2);
  d.picture("zephlo_dealer_lifts.png");
  d.run(3);
  d.picture("zephlo_dealer_near.png");
  waitFor(GAME_STATE_SETTLE);
  EXPECT_EQ(facesOnTop(), hub().join->data.m_DrawingInfo.m_iDice);
  d.run(0.5);
  EXPECT_EQ(d.read("Move/Switch/Word"), "DEALER");
  d.picture("zephlo_dealer_result.png");

  waitFor(GAME_STATE_BETTING);
  server.fault("game>30", "delay", "10");
  waitFor(GAME_STATE_SETTLE), d.run(0.5);
  EXPECT_EQ(d.read("Move/Switch/Word"), "DEALER") << "a win waits until he has shown the dice";
}

TEST_F(ZephloTable, ATesterAsksForAThrowAndALuckyArea) {
  const Testers testers;
  enter("PX_Zephlo");
  put(3, 0);
  d.tap("Testers/Entry");
  scene::find("Keys/Input num")->get<TextField>()->text = "356";
  scene::find("Keys/Input pos")->get<TextField>()->text = "8";
  d.tap("Keys/Key 3"), d.tap("Keys/Key 2"), d.tap("Keys/Key 3");
  d.picture("zephlo_testers.png");
  EXPECT_EQ(server.journal("game<100").at(0).text, "64010800");
  EXPECT_EQ(server.journal("game<100").at(1).text, "6401ffff");
  waitFor(GAME_STATE_SETTLE);
  EXPECT_EQ(facesOnTop(), 356);
}

TEST_F(ZephloTable, AWordThatIsLostDoesNotEndTheRounds) {
  enter("PX_Zephlo");
  expectRoundsWithout({"game>60", "game>20", "game>30", "game>40"}, "game>10");
}

TEST_F(ZephloTable, ALateResultComesWithItsDice) { enter("PX_Zephlo"), expectTheDiceBesideALateResult(); }
TEST_F(ZephloTable, ALateResultBringsTheDealersBoardBack) { enter("PX_Marvosk2"), expectTheDiceBesideALateResult(); }

TEST_F(ZephloTable, ThePlayerComesBackToTheDealerDuringAResult) { enter("PX_Marvosk2"), rejoinIn(GAME_STATE_SETTLE); }

}  // namespace
