#include "games/table/common/dice/table_test.h"

#include "framework/game/cheat/cheat_panel_test.h"
#include "games/table/common/rules/dice.h"
#include "games/table/pellarine/cheat_panel.h"
#include "games/table/pellarine/main_game.h"

namespace {

struct PellarineTable : DiceTableTest {
  PellarineTable() : DiceTableTest("pellarine") {}
  Pellarine_Join& join() { return *scene::one<Pellarine_Join>(); }
};

TEST_F(PellarineTable, TheHighestBettorSetsTheDiceAndTheyLandAsDrawn) {
  enter();
  const int64_t before = credit();
  put(7, 0);
  put(6, 21);
  d.run(1);
  EXPECT_EQ(d.read(area(21) + "/Limit"), "MAX. BET 20K");
  put(0, 21);
  put(4, 2);
  d.tap("BetBar/Double");
  EXPECT_EQ(credit(), before - 15000);
  join().Send_CheatKey(0, 555);
  d.picture("pellarine_bets.png");

  waitFor(GAME_STATE_DICE_CHOOSE);
  // The total, final, and 22 areas.
  EXPECT_EQ(lastSent(30),
            "983a0000"
            "02000000"
            "1600"
            "88130000"
            "00000000"
            "10270000" +
                std::string(19 * 8, '0'));
  d.run(2.5);
  const table::Roll offered(facesOnTop());
  d.tap("Choice/Die 2");
  EXPECT_EQ(table::Roll(facesOnTop()).faces[1], offered.faces[1] % 6 + 1);
  d.run(1.5);
  EXPECT_EQ(join().data.m_UpdateDiceChoose, facesOnTop());
  d.picture("pellarine_choice.png");

  waitFor(GAME_STATE_SETTLE);
  EXPECT_EQ(facesOnTop(), 555);
  d.run(2);
  EXPECT_EQ(d.read("Win/Show/Plate/Amount"), "175,000");
  d.picture("pellarine_super_win.png");
  waitFor(GAME_STATE_BETTING);
  EXPECT_EQ(credit(), before - 15000 + 175000);
}

TEST_F(PellarineTable, ALateResultComesWithItsDice) { enter(), expectTheDiceBesideALateResult(); }

TEST_F(PellarineTable, TheWinWaitsForTheDiceOfALateThrow) {
  enter();
  press(3);
  server.fault("game>14", "delay", "7");
  waitFor(GAME_STATE_SETTLE);
  EXPECT_EQ(scene::one<Pellarine_HistoryControl>()->NewHisDice->object().scale().x, 1) << "the dice are still on show";
  waitFor(GAME_STATE_BETTING), d.run(1.2);
  EXPECT_TRUE(d.canTap(area(3) + "/Cloth"));
}

TEST_F(PellarineTable, WhoLosesTheConnectionWhileDiceRollFindsItsWinInTheNextRound) {
  enter();
  put(6, 21);
  server.deal("win");
  waitFor(GAME_STATE_PLAY);
  d.run(4);
  server.tell("script drop");
  d.run(3);
  waitFor(GAME_STATE_BETTING);
  d.run(0.1);
  EXPECT_GT(server.books().won, 0);
  EXPECT_EQ(credit(), server.money());
}

TEST_F(PellarineTable, ASplitDieShowsTheThirdAndTheFourthFace) {
  const Testers testers;
  enter();
  press(3);
  d.tap("Testers/Entry");
  for (const int die : {1, 2, 2, 2, 2, 3, 3, 4, 4, 4, 4}) d.tap("Keys/Die " + text::number(die));  // 2534
  d.tap("Keys/Send");
  d.picture("pellarine_testers.png");
  d.tap("Testers/Entry");
  waitFor(GAME_STATE_PLAY);
  d.run(5.8);
  d.picture("pellarine_split.png");
  std::vector<int> shown;
  for (const auto& die : scene::find("Dice/Cubes")->below<Die>(false)) shown.push_back(die->faceOnTop());
  EXPECT_EQ(table::sortedThrow(table::numberOf(shown)), 2345);
  EXPECT_TRUE(d.sees(area(11) + "/LightSymbol"));  // gourd and coin
  EXPECT_FALSE(d.sees(area(3) + "/LightSymbol"));

  nextRound();
  press(3);
  d.tap("Testers/Entry");
  for (int face = 4; face < 7; ++face) d.tap("Keys/Die 4");  // round to none
  d.tap("Keys/AllWin"), d.tap("Keys/Send"), d.tap("Testers/Entry");
  waitFor(GAME_STATE_PLAY);
  d.run(6.2);
  EXPECT_TRUE(d.sees(area(3) + "/LightSymbol") && d.sees(area(0) + "/LightSymbol"));
  d.picture("pellarine_all_win.png");
}

TEST_F(PellarineTable, SavedBetsAreRepeatedForThreeRoundsAndARefusalEmptiesTheTable) {
  enter();
  put(1, 7);
  d.tap("Save 2/Save"), d.tap("BetBar/Clear"), d.tap("Save 2/Load");
  d.tap("Auto/Open"), d.tap("Auto/Menu/3");
  for (int round = 0; round < 3; ++round) {
    EXPECT_EQ(book().bet(7), 100) << round;
    nextRound();
  }
  EXPECT_EQ(server.books().bet, 300);
  EXPECT_EQ(book().total(), 0);

  d.tap("BetBar/Rebet");
  server.fault("game>30", "patch", "0:02000000");
  waitFor(GAME_STATE_DICE_CHOOSE);
  EXPECT_EQ(d.read("BetResult"), "Confirm failure");
  EXPECT_EQ(book().total(), 0);
  nextRound();
  EXPECT_FALSE(d.sees("BetResult/Band"));
}

TEST_F(PellarineTable, EachPhaseCanBeJoinedAndARoundThatBeganDuringTheResult) {
  enter();
  for (const auto stu : {GAME_STATE_DICE_CHOOSE, GAME_STATE_PLAY, GAME_STATE_SETTLE}) press(3), rejoinIn(stu);
  press(3);
  server.deal("win");
  server.fault("game>15", "delay", "6");
  nextRound();
  EXPECT_TRUE(d.canTap(area(3) + "/Cloth"));
  EXPECT_LT(scene::one<betting::CountDown>()->remaining(), 18);
}

TEST_F(PellarineTable, AWordThatIsLostDoesNotEndTheRounds) {
  enter();
  expectRoundsWithout({"game>30", "game>11", "game>12", "game>13", "game>14", "game>15"}, "game>10");
}

TEST_F(PellarineTable, AvatarsEmojisHistoryAndInformation) {
  enter();
  join().data.m_AchievementInfo.m_vecAvailableAvatar[20] = 1;
  join().data.m_AchievementInfo.m_vecBetFieldWinTimes[PellarineProtocol::SYM_ID_CRAB] = 7;
  scene::one<pellarine::AvatarMenu>()->UpdateMasterAvatarMenu();
  EXPECT_TRUE(d.sees("Own/New"));
  d.tap("Seats/Own"), d.tap("Avatars/Avatar 20"), d.press("Avatars/Avatar 28");
  d.run(0.6);
  EXPECT_TRUE(d.read("Note/Words").ends_with("\n\n[FF0000FF]7 / 20[-]"));
  d.picture("pellarine_avatars.png");
  d.release(), d.tap("Avatars/Close");
  EXPECT_EQ(server.journal("game<120").at(0).text, "14000000");
  EXPECT_FALSE(d.sees("Own/New"));

  d.tap("Seats/EmojiBtn"), d.tap("Emojis/Emoji 16"), d.tap("TopBar/RankingBtn");
  EXPECT_EQ(server.journal("game<110").at(0).text, "0000000010000000");
  EXPECT_FALSE(d.canTap("Emojis/Emoji 1"));
  d.run(3.1);
  d.picture("pellarine_emojis.png");

  d.tap("TopBar/InfoBtn");
  d.picture("pellarine_rules.png");
  d.tap("Pages/Tab 2");
  d.run(0.3);
  EXPECT_EQ(d.read("P2/odds/1") + d.read("P2/max bet/5"), "26:120,000");
  d.picture("pellarine_limits.png");

  join().data.m_vecHistory = {123, 0, 1115};
  EXPECT_EQ(join().data.CalHisInfo(), (std::vector{57, 14, 14, 0, 14, 0}));
  join().data.m_vecHistory.resize(23, 444);
  d.tap("TopBar/HistoryBtn");
  EXPECT_FALSE(d.sees("Info/Pages"));
  d.picture("pellarine_history.png");
  d.tap("Pager/Older"), d.tap("Pager/Older");
  EXPECT_EQ(d.read("Pager/Page"), "3/3");
  EXPECT_TRUE(d.sees("Panel/Row 03") && !d.sees("Panel/Row 04") && !d.canTap("Pager/Older"));
}

}  // namespace
