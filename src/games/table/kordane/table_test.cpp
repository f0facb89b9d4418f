#include <gtest/gtest.h>

#include "app/top/top_view_model.h"
#include "engine/scene/scene.h"
#include "engine/service/store.h"
#include "framework/game/cheat/cheat_panel_test.h"
#include "games/table/kordane/main_game.h"
#include "games/table/kordane/poker_see_mgr.h"
#include "games/test/game_visit.h"

namespace {

using Bets = betting::BetBook::Bets;
const std::string kDealers = "/ab/4.140.163/_AssetBundles/69_DragonTiger/";

struct KordaneTable : testing::Test {
  using enum betting::RoundLink::EM_GAME_STATE;
  GameVisit visit{{"kordane"}};
  Driver& d = visit.d;
  backend::Control& server = visit.server;

  void enter() {
    visit.enter(gamePlayers().at(0));
    d.run(0.2);
  }
  Kordane_MainGame& game() { return *scene::one<Kordane_MainGame>(); }
  Bets bets() { return game().m_betBtnMgr->book.bets(); }
  int64_t credit() { return digitsOf(d.read("TopBar/Credit/Number")); }
  void put(int chip, const std::string& area) {
    d.tap("Chips/Chip " + text::number(chip)), d.tap("Areas/" + area + "/Cloth");
  }
  void waitFor(betting::RoundLink::EM_GAME_STATE stu) {
    ASSERT_TRUE(d.until([&] { return game().join->m_iStu == stu; }, 90));
  }
  void nextRound() { waitFor(GAME_STATE_SETTLE), waitFor(GAME_STATE_BETTING), d.run(0.7); }
  std::string message() { return TopViewModel::Instance().IsShowMessageUI() ? d.read("MessageBox/Window/Text") : ""; }
};

TEST_F(KordaneTable, BetsKeepToTheRulesAndGoOutAsTheyLie) {
  enter();
  const int64_t before = credit();
  put(2, "Dragon");
  put(2, "Tiger");
  EXPECT_TRUE(d.sees("Tiger/Cant"));
  put(5, "Suited Tie");
  EXPECT_FALSE(d.sees("Tiger/Cant"));
  d.run(1);
  EXPECT_EQ(d.read("Suited Tie/Limit"), "MAX. BET 5K");
  d.tap("BetBar/Double");
  EXPECT_EQ(bets(), (Bets{1000, 0, 0, 5000}));
  d.run(1);
  d.picture("kordane_bets.png");
  put(0, "Dragon");
  put(7, "Tiger");
  EXPECT_EQ(bets(), (Bets{0, 100000, 0, 5000}));
  d.tap("BetBar/Undo"), d.tap("BetBar/Undo");
  EXPECT_EQ(credit(), before - 6000);
  EXPECT_FALSE(d.canTap("TopBar/HomeBtn"));

  server.deal("suited");
  const size_t sent = server.count("game<60");
  d.tap("BetBar/Confirm");
  d.step(3);
  // After the round's number: the total, final, and four areas.
  EXPECT_EQ(server.journal("game<60").at(sent).text.substr(8),
            "70170000"
            "02000000"
            "0400"
            "e8030000"
            "00000000"
            "00000000"
            "88130000");
  EXPECT_EQ(d.read("BetResult"), "Bets sent successfully");

  waitFor(GAME_STATE_PLAY);
  d.run(1);
  d.drag("Dragon Group/Card", {170, 0});
  d.drag("Tiger Group/Card", {-60, 110});
  d.picture("kordane_squeeze.png");
  EXPECT_TRUE(scene::one<Kordane_PokerSeeMgr>()->cards[0]->isOpen());
  EXPECT_FALSE(scene::one<Kordane_PokerSeeMgr>()->cards[1]->isOpen());
  waitFor(GAME_STATE_SETTLE);
  d.run(3.4);
  EXPECT_EQ(d.read("Win/Show/Plate/Amount"), "255,500");
  d.picture("kordane_super_win.png");
  waitFor(GAME_STATE_BETTING);
  EXPECT_EQ(credit(), before - 6000 + 255500);
}

TEST_F(KordaneTable, ChipsThatAreClearedOnASilentLineStandAndAreTakenOffOnce) {
  enter();
  const int64_t before = credit();
  server.deal("lose");
  put(4, "Dragon");
  d.run(15.5);
  server.tell("silence 9");
  d.run(0.5);
  d.tap("BetBar/Clear");
  EXPECT_EQ(credit(), before);
  waitFor(GAME_STATE_PLAY);
  EXPECT_EQ(bets(), (Bets{5000, 0, 0, 0}));
  EXPECT_EQ(credit(), before - 5000);
}

TEST_F(KordaneTable, MoneyFromElsewhereShowsWhileChipsLie) {
  enter();
  put(2, "Dragon");
  for (const int64_t money : {400'000, 450'000}) {
    server.tell("money " + text::number(money));
    d.run(1);
    EXPECT_EQ(credit(), money - 500);
  }
  nextRound();
  EXPECT_EQ(credit(), server.money());
}

TEST_F(KordaneTable, SavedBetsAreRepeatedForThreeRoundsAndARefusalEmptiesTheTable) {
  enter();
  put(1, "Tie");
  d.tap("Save 2/Save"), d.tap("BetBar/Clear"), d.tap("Save 2/Load");
  d.tap("Auto/Open"), d.tap("Auto/Menu/3");
  for (int round = 0; round < 3; ++round) {
    EXPECT_EQ(bets(), (Bets{0, 0, 100, 0})) << round;
    nextRound();
  }
  EXPECT_EQ(server.books().bet, 300);
  EXPECT_EQ(bets(), Bets(4));

  d.tap("BetBar/Rebet");
  server.fault("game>60", "patch", "0:02000000");
  d.tap("BetBar/Confirm");
  d.run(5);
  EXPECT_EQ(d.read("BetResult"), "Confirm failure");
  EXPECT_EQ(bets(), Bets(4));
  nextRound();
  EXPECT_FALSE(d.sees("BetResult/Band"));
}

TEST_F(KordaneTable, ARoundThatBeginsDuringTheResultIsJoined) {
  enter();
  server.deal("win");
  put(3, "Dragon");
  server.fault("game>40", "delay", "10");
  nextRound();
  EXPECT_TRUE(d.canTap("Areas/Dragon/Cloth"));
  EXPECT_LT(scene::one<betting::RingCountDown>()->remaining(), 19);
  EXPECT_EQ(d.read("Count 1"), "#" + text::number(game().join->data.m_vecHistory.size()));
}

TEST_F(KordaneTable, ARoundThatOpensWhileTheTableIsBeingSetUpIsJoined) {
  enter();
  server.fault("http>" + kDealers + "patch.json*", "delay", "5");
  visit.comeBackAfter(60);
}

TEST_F(KordaneTable, ARoundThatClosesBeforeItHasBegunIsShownOnce) {
  enter();
  for (const char* command : {"game>10", "game>20", "game>30", "game>40", "game>50"})
    server.fault(command, "drop", "", -1);
  betting::RoundLink& join = *game().join;
  const auto receive = [&](GameLink::Command command) {
    command.ResetContentPosition();
    join.link->receive(command);
  };
  join.dgRoundLost();
  waitFor(GAME_STATE_WAIT);
  const uint32_t round = join.round.m_uiRoundNo + 1;
  receive(commandOf(table::GAME_BETTING, Kordane_GameBetting{.m_uiRoundNo = round, .m_iBettingTime = 20000}));
  receive(commandOf(table::GAME_STOP_BETTING, round));
  d.run(1);
  const table::DrawingInfo card{.m_vecCardType = {1}, .m_vecCardNum = {5}};
  receive(
      commandOf(table::GAME_DRAWING,
                Kordane_GameDrawing{.m_uiRoundNo = round, .m_vecResult = {1, 0, 0, 0}, .m_DrawingInfo = {card, card}}));
  waitFor(GAME_STATE_PLAY);
  receive(commandOf(table::GAME_RESULTING, round, 0, std::vector<int32_t>(4)));
  waitFor(GAME_STATE_SETTLE);
  d.run(10);
  EXPECT_EQ(join.m_iStu, GAME_STATE_SETTLE) << "it was shown once more";
}

TEST_F(KordaneTable, ANewShoeBringsTheOtherDealerFromHerBundle) {
  enter();
  EXPECT_EQ(server.count("http<" + kDealers + "kordane_*"), 2);
  server.deal("shoe");
  put(1, "Dragon");
  nextRound();
  d.run(9);
  EXPECT_EQ(game().m_ModelCtrl->m_ModelEntry->ModelLoad->GetNowInBundleName(), "kordane_foreign");
  EXPECT_EQ(d.read("Shoe/Left"), "414");
  EXPECT_EQ(d.read("Count 1"), "#0");
  EXPECT_TRUE(d.sees("CountDown/Number"));
}

TEST_F(KordaneTable, OnAFullDiskTheDealerStillComes) {
  files::write("69_DragonTiger", "in the way of the folder");
  enter();
  EXPECT_EQ(game().m_ModelCtrl->m_ModelEntry->ModelLoad->GetNowInBundleName(), "kordane_taiwan");
  EXPECT_TRUE(game().m_ModelCtrl->m_bModelSettleOK);
}

TEST_F(KordaneTable, WithoutADealerInPlaceTheCardsOpenByThemselves) {
  enter();
  put(1, "Dragon");
  waitFor(GAME_STATE_PLAY);
  game().m_ModelCtrl->m_bModelSettleOK = false;
  const int acknowledged = server.count("game<30");
  waitFor(GAME_STATE_SETTLE);
  for (const int side : {0, 1})
    EXPECT_EQ(game().m_betBtnMgr->area(side).m_Point->text, text::number(game().join->data.card(side).rank + 1));
  EXPECT_EQ(server.count("game<30"), acknowledged + 1);
  waitFor(GAME_STATE_BETTING);
  EXPECT_EQ(credit(), server.money());
}

TEST_F(KordaneTable, ATesterGetsTheResultThatIsSwitchedOn) {
  const Testers testers;
  enter();
  d.tap("Testers/Entry");
  const std::pair<std::string, std::vector<int8_t>> cases[] = {// each outranks those before it
                                                               {"SuitedTie", {0, 0, 1, 1}},
                                                               {"Tie", {0, 0, 1, 0}},
                                                               {"TigerWin", {0, 1, 0, 0}},
                                                               {"DragonWin", {1, 0, 0, 0}}};
  for (const auto& [wish, winners] : cases) {
    put(1, "Dragon");
    d.tap("Keys/" + wish), d.tap("Keys/Send");
    d.picture("kordane_testers.png");
    nextRound();
    EXPECT_EQ(game().join->data.m_vecResult, winners) << wish;
  }
}

TEST_F(KordaneTable, WithoutTheDealersListThePlayerIsToldAfterTenTries) {
  server.fault("http>" + kDealers + "patch.json*", "status", "500", -1);
  EXPECT_THROW(enter(), Error);
  EXPECT_NE(message(), "");
  EXPECT_EQ(server.count("http<" + kDealers + "patch.json*"), 10);
}

TEST_F(KordaneTable, WhoHearsOfNoRoundJoinsAnew) {
  enter();
  for (const char* command : {"game>10", "game>20", "game>30", "game>40", "game>50"})
    server.fault(command, "drop", "", -1);
  visit.seeOpenedAnew(115);
}

TEST_F(KordaneTable, ChatRankingAndInformation) {
  enter();
  d.tap("TopBar/ChatBtn"), d.tap("TopBar/RankingBtn");
  d.run(0.6);
  d.picture("kordane_windows.png");
  d.tap("Phrases/Phrase 2");
  d.tap("Input/Unfold");
  EXPECT_EQ(d.read("Frame/Tip"), "Disable to send message in 2 seconds.");
  d.tap("Phrases/Phrase 1");
  EXPECT_EQ(server.count("game<110"), 1);

  for (int32_t phrase = 1; phrase <= 25; ++phrase)
    game().chatWindow->PushChat({{0, 2, "Ann", {0, 3, 1}, {15}, phrase}});
  d.step(2);
  EXPECT_FALSE(d.sees("Lines/Welcome"));
  EXPECT_EQ(d.read("Lines/Line 01/Text"),
            std::string(23, ' ') + " [00FFFF][b][\u200bAnn][/b][-] [FFFFFF]Follow the road![-]");
  EXPECT_EQ(scene::find("Lines/Line 01/Place 3")->pos().x, 127);
  d.picture("kordane_chat.png");

  d.tap("TopBar/InfoBtn");
  d.picture("kordane_rules.png");
  d.tap("Pages/Tab 2");
  d.run(0.3);
  EXPECT_EQ(d.read("P2/max bet/3"), "10,000");
  d.picture("kordane_limits.png");
}

}  // namespace
