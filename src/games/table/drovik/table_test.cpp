#include "games/table/common/dice/table_test.h"

#include "engine/service/device.h"
#include "games/table/drovik/states.h"
#include "games/test/behind.h"

namespace {

struct DrovikTable : DiceTableTest {
  DrovikTable() : DiceTableTest("drovik") {}
  int drawn() { return scene::one<Drovik_Join>()->data.drawing.m_iDice; }
};

TEST_F(DrovikTable, ConfirmedBetsArePaidByTheDiceOnShow) {
  enter();
  const int64_t before = credit();
  for (int i = 0; i < 4; ++i) d.tap("ChipBar/Row/Chip");
  press(0), press(49), press(30);
  d.tap("ChipBar/Row/Undo");
  d.tap("ChipBar/Row/Double");
  EXPECT_EQ(credit(), before - 4000);
  server.tell("deal triple");
  d.run(3);
  d.picture("drovik_bets.png");
  d.tap("ChipBar/Row/Confirm");
  d.run(0.5);
  // The total, two ids, their amounts, final.
  EXPECT_EQ(lastSent(60),
            "a00f0000"
            "0200"
            "00000000"
            "31000000"
            "0200"
            "d0070000"
            "d0070000"
            "02000000");
  EXPECT_FALSE(d.canTap("TopBar/HomeBtn"));

  waitFor(GAME_STATE_PLAY);
  d.run(5.5);
  EXPECT_EQ(facesOnTop(), drawn());
  EXPECT_EQ(d.read("Throw/Words/Word"), "TRIPLE");
  d.picture("drovik_throw.png");
  waitFor(GAME_STATE_SETTLE);
  d.run(4.5);
  EXPECT_EQ(d.read("Win/Show/Plate/Amount"), "64,000");
  d.picture("drovik_mega_win.png");
  d.run(6.2);
  d.picture("drovik_paid.png");
  waitFor(GAME_STATE_BETTING);
  EXPECT_EQ(credit(), before - 4000 + 64000);
  d.run(0.2);
  d.tap("ChipBar/Row/Rebet");
  EXPECT_EQ(book().bet(49), 2000);
}

TEST_F(DrovikTable, WhoComesBackDuringTheThrowReadsWhatHisBetHasWon) {
  enter();
  server.deal("win");
  press(0), d.tap("ChipBar/Row/Confirm");
  waitFor(GAME_STATE_PLAY);
  server.tell("script drop");
  waitFor(GAME_STATE_WAIT);
  const std::string words = "Won Away/Band/Words";
  ASSERT_TRUE(d.until([&] { return d.sees(words) && d.read(words).starts_with("You Win"); }, 60));
  EXPECT_EQ(digitsOf(d.read(words)), server.books().won);
}

TEST_F(DrovikTable, ABigWinBringsItsSevenCoinsOneAfterTheOther) {
  enter();
  for (int i = 0; i < 4; ++i) d.tap("ChipBar/Row/Chip");
  press(49);
  server.tell("deal triple");
  EXPECT_TRUE(d.sees("HistoryBtn/Pulse"));
  waitFor(GAME_STATE_SETTLE);
  EXPECT_TRUE(d.sees("TopBar/HistoryBtn") && !d.sees("HistoryBtn/Pulse") && !d.canTap("TopBar/HistoryBtn"));
  const auto& coins = scene::one<Drovik_StateResult>()->_bigWinMoney;
  const auto shown = [&] { return std::ranges::count_if(coins, [](auto coin) { return coin->activeSelf(); }); };
  for (int count = 0; const size_t coin : {0, 6, 3, 4, 1, 5, 2}) {
    ASSERT_TRUE(d.until([&] { return coins[coin]->activeSelf(); }));
    EXPECT_EQ(shown(), ++count);
  }
  d.run(1.5);
  d.picture("drovik_big_win.png");
  waitFor(GAME_STATE_BETTING);
  EXPECT_EQ(shown(), 0);
}

TEST_F(DrovikTable, BetsThatWereNotConfirmedGoAtTheClose) {
  enter();
  press(1);
  server.tell("deal lose");
  const int64_t after = credit();
  nextRound();
  EXPECT_EQ(server.money(), after);
  EXPECT_EQ(credit(), after);
  EXPECT_EQ(d.read("TopBar/HistoryBtn/Number"), text::number(drawn()));
}

TEST_F(DrovikTable, ARefusedBetIsToldAndMayBeRepeatedIfItWasOnlyNotTaken) {
  enter();
  expectRefusalsAndTheRetry("game>70", behind(pX24_Bets::of(1, {100})), "ChipBar/Row/Confirm", "Your bet is placed.",
                            "The bet was not accepted.");
}

TEST_F(DrovikTable, OnePanelShowsAtATime) {
  enter();
  d.tap("TopBar/HistoryBtn");
  d.run(0.2);
  d.picture("drovik_history.png");
  d.tap("TopBar/OddsBtn");
  EXPECT_FALSE(scene::one<Drovik_TopBarUIMgr>()->_historyRoot->activeSelf());
  EXPECT_EQ(d.read("Odds Table/Row 02/Odds"), "1,2,12:1");
  d.picture("drovik_odds.png");
  d.tap("TopBar/InfoBtn");
  d.run(0.2);
  d.tap("Pages/Tab 2");
  d.run(0.5);
  EXPECT_EQ(d.read("P2/Row 03/odds"), "1:1 1:2 1:12");
  d.picture("drovik_limits.png");
}

TEST_F(DrovikTable, AWordThatIsLostDoesNotEndTheRounds) {
  enter();
  expectRoundsWithout({"game>70", "game>20", "game>30", "game>40", "game>50"}, "game>10");
}

TEST_F(DrovikTable, ARoundThatBeganDuringTheResultIsJoinedOnlyWithSeventeenSecondsLeft) {
  enter();
  for (const auto& [late, next] : {std::pair{"4", GAME_STATE_BETTING}, {"14", GAME_STATE_WAIT}}) {
    press(49);
    server.deal("triple");
    server.fault("game>50", "delay", late);
    waitFor(GAME_STATE_SETTLE);
    ASSERT_TRUE(d.until([&] { return link().m_iStu != GAME_STATE_SETTLE; }, 30));
    EXPECT_EQ(link().m_iStu, next) << late;
    waitFor(GAME_STATE_BETTING);
    d.run(1);
    EXPECT_EQ(credit(), server.money());
  }
  EXPECT_EQ(server.journal("game<200").size(), 2u);
}

TEST_F(DrovikTable, AResultThatComesBeforeTheRollStillShowsItsDice) {
  enter();
  server.fault("game>40", "delay", "10.5");
  waitFor(GAME_STATE_SETTLE);
  EXPECT_EQ(facesOnTop(), drawn());
}

TEST_F(DrovikTable, DiceThatCouldNotBeDrawnCloseTheApplication) {
  enter();
  server.fault("game>40", "patch", text::format("{0}:ffffffff", {behind(uint32_t())}));  // the first die
  waitFor(GAME_STATE_PLAY);
  EXPECT_TRUE(d.until([] { return host::quitting; }, 5));
}

TEST_F(DrovikTable, ThePlayerComesBackDuringAThrow) { enter(), rejoinIn(GAME_STATE_PLAY); }

TEST(DrovikChips, OnlyKnownLevelsCountAndTakeTheColourOfTheirPlace) {
  const auto chips = Drovik_BetBarBtnMgr::chipsOf({.m_vec_iBetLevel = {10, 30, 5000}});
  ASSERT_EQ(chips.size(), 2u);
  EXPECT_EQ(chips[1].ChipCount, "5K");
  EXPECT_EQ(chips[1].ChipColor, Chip::COLOR_BLACK);
  EXPECT_EQ(Drovik_BetBarBtnMgr::chipsOf({.m_vec_iBetLevel = {20}}).back().ChipValue, 10000);
  EXPECT_EQ(Drovik_BetBarBtnMgr::chipsOf({.m_iMinTotalBet = 10}).back().ChipValue, 5000);
}

}  // namespace
