#include <gtest/gtest.h>

#include "app/top/top_view_model.h"
#include "engine/scene/scene.h"
#include "engine/service/device.h"
#include "engine/service/store.h"
#include "entry/visit.h"
#include "framework/game/cheat/cheat_panel_test.h"
#include "games/table/baccarat/main_game.h"
#include "games/table/baccarat/test_tools.h"
#include "games/test/behind.h"
#include "games/test/game_visit.h"

namespace {

using Bets = betting::BetBook::Bets;
using enum betting::RoundLink::EM_GAME_STATE;

Baccarat_Main& game() { return *scene::one<Baccarat_Main>(); }
bool isIn(betting::RoundLink::EM_GAME_STATE state) {
  const auto link = scene::one<Baccarat_Client>();
  return link && link->m_iStu == state;
}
void waitFor(Driver& d, betting::RoundLink::EM_GAME_STATE state) {
  ASSERT_TRUE(d.until([&] { return isIn(state); }, 120));
}

struct BaccaratTable : testing::Test {
  GameVisit visit{{"baccarat"}};
  Driver& d = visit.d;
  backend::Control& server = visit.server;

  void enter(size_t room = 0) {
    visit.enter(gamePlayers().at(room));
    waitFor(d, GAME_STATE_BETTING);
    d.run(1.5);
  }
  Bets bets() { return game().m_BtnAndBetPanelBtn->book.bets(); }
  int64_t credit() { return digitsOf(d.read("TopBar/Credit/Number")); }
  void put(int chip, const std::string& area) {
    d.tap("Chips/Chip " + text::number(chip)), d.tap("Areas/" + area + "/Cloth");
  }
  void nextRound() { waitFor(d, GAME_STATE_SETTLE), waitFor(d, GAME_STATE_BETTING), d.run(0.4); }
  std::string message() { return TopViewModel::Instance().IsShowMessageUI() ? d.read("MessageBox/Window/Text") : ""; }
};

TEST_F(BaccaratTable, BetsKeepToTheLimitsAndAreSqueezedAndPaid) {
  enter();
  const int64_t before = credit();
  EXPECT_EQ(d.read("Banker/Odds"), "0.95 : 1");
  put(0, "Big"), put(4, "Perfect Pair"), put(1, "Banker"), put(2, "Tie");
  EXPECT_EQ(d.read("Big/Hint"), "This minimum bet is 200");
  d.tap("Buttons/Double");
  EXPECT_EQ(bets(), (Bets{1000, 0, 2000, 0, 0, 0, 5000, 400, 0}));
  EXPECT_EQ(credit(), before - 8400);
  EXPECT_FALSE(d.sees("TopBar/HomeBtn"));
  d.run(1);
  d.picture("baccarat_bets.png");

  server.deal("tie");
  ASSERT_TRUE(d.until([&] { return !d.canTap("Areas/Tie/Cloth"); }));
  EXPECT_EQ(d.read("Clock/Number"), "2");
  d.run(0.2);
  // After the round's number: the total, nine areas, and that it is final.
  EXPECT_EQ(server.journal("game<60").back().text.substr(8),
            "d0200000"
            "0900e803000000000000d0070000000000000000000000000000881300009001000000000000"
            "02000000");
  EXPECT_TRUE(d.sees("BetResult/Band"));

  ASSERT_TRUE(d.until([&] { return d.sees("Squeeze/Time"); }));
  d.run(0.5);
  d.drag("Player Upper/Card 1", {150, 0});
  d.drag("Banker Upper/Card 2", {-50, 90});
  d.picture("baccarat_squeeze.png");
  EXPECT_TRUE(game().m_PokerSeeMgr->cards[baccarat::PL]->isOpen());
  EXPECT_FALSE(game().m_PokerSeeMgr->cards[baccarat::BR]->isOpen());
  waitFor(d, GAME_STATE_SETTLE);
  d.picture("baccarat_open.png");
  EXPECT_EQ(d.read("Messages/Hint"), "It's a Tie");
  EXPECT_EQ(d.read("Banker/Point"), d.read("Player/Point"));
  d.run(4.5);
  d.picture("baccarat_win.png");
  nextRound();
  EXPECT_EQ(credit(), before - 8400 + server.books().won);
  EXPECT_TRUE(d.canTap("TopBar/HomeBtn"));
}

TEST_F(BaccaratTable, AutoRebetLaysTheLastAcceptedBetOnceEvenAfterARoundSatOut) {
  enter();
  const int64_t before = credit();
  put(1, "Player");
  d.tap("Buttons/Auto");
  nextRound();
  EXPECT_EQ(bets()[1], 500);

  server.fault("game>10", "patch", "4:87130000");  // 4999 ms
  server.fault("game>50", "drop", "", -1);
  server.fault("game>40", "delay", "14");
  waitFor(d, GAME_STATE_WAIT);
  d.run(0.2);
  EXPECT_EQ(d.read("BetResult"), "The bet was not accepted.");
  EXPECT_EQ(bets(), Bets(9));
  server.tell("clear");
  waitFor(d, GAME_STATE_BETTING), d.run(0.4);
  EXPECT_FALSE(d.sees("BetResult/Band"));
  EXPECT_EQ(credit(), before - 1000 + server.books().won - 500);
  d.tap("Buttons/Clear");
  EXPECT_FALSE(game().m_BtnAndBetPanelBtn->m_togAutoRebet->on);
  EXPECT_TRUE(d.canTap("Buttons/Rebet"));
}

TEST_F(BaccaratTable, WhoComesBackFindsAnEmptyTable) {
  enter();
  put(1, "Player");
  d.tap("Buttons/Auto");
  waitFor(d, GAME_STATE_SETTLE);
  server.tell("script drop");
  d.run(3);
  ASSERT_TRUE(d.until([&] { return isIn(GAME_STATE_BETTING); }, 120));
  d.run(2);
  EXPECT_EQ(bets(), Bets(9));
  EXPECT_FALSE(d.canTap("Buttons/Rebet"));
}

TEST_F(BaccaratTable, WhoLosesTheConnectionWhileCardsAreDealtFindsItsWinInTheNextRound) {
  enter();
  put(1, "Tie"), server.deal("tie");
  waitFor(d, GAME_STATE_PLAY);
  server.tell("script drop");
  d.run(3);
  ASSERT_TRUE(d.until([&] { return isIn(GAME_STATE_BETTING); }, 120));
  EXPECT_GT(server.books().won, 0);
  EXPECT_EQ(credit(), server.money());
}

TEST_F(BaccaratTable, AFinalBetThatComesTooLateStandsAsItWasReported) {
  enter();
  const int64_t before = credit();
  server.deal("lose");
  put(1, "Player");
  ASSERT_TRUE(d.until([&] { return d.read("Clock/Number") == "3"; }));
  server.tell("silence 5");
  waitFor(d, GAME_STATE_PLAY);
  d.run(0.5);
  EXPECT_EQ(d.read("BetResult"), "Your bet is placed.");
  EXPECT_EQ(bets()[1], 500);
  EXPECT_EQ(credit(), before - 500);
}

TEST_F(BaccaratTable, ARoundThatIsJoinedInItsLastSecondsTakesBets) {
  enter();
  server.fault("game>40", "silence", "19");
  put(1, "Player");
  waitFor(d, GAME_STATE_SETTLE), waitFor(d, GAME_STATE_BETTING), d.run(1);
  EXPECT_LT(digitsOf(d.read("Clock/Number")), 8);
  EXPECT_TRUE(d.canTap("Areas/Tie/Cloth"));
}

TEST_F(BaccaratTable, WhoHasSleptThroughTheBetsReadsItAndHoldsNobodyUp) {
  enter();
  waitFor(d, GAME_STATE_SETTLE), waitFor(d, GAME_STATE_WAIT);
  server.tell("silence 30");
  ASSERT_TRUE(d.until([&] { return d.sees("Waiting/Display"); }, 35));
  d.run(0.2);
  const auto shown = server.journal("game<30");
  EXPECT_EQ(shown.back().text, shown.end()[-2].text) << "it cuts the others' draw short";
  EXPECT_TRUE(d.until([&] { return isIn(GAME_STATE_BETTING); }, 15));
}

TEST_F(BaccaratTable, AShutAreaTakesNothingAndTooSmallATotalComesBack) {
  enter();
  const int64_t before = credit();
  betting::BetLimits& limits = game().m_BtnAndBetPanelBtn->book.limits;
  limits.m_iMinTotalBet = 777;
  limits.m_vecMaxBet[baccarat::BetNum_Big] = 0;
  put(1, "Tie"), put(2, "Big");
  EXPECT_EQ(credit(), before - 500);
  ASSERT_TRUE(d.until([&] { return !message().empty(); }));
  EXPECT_NE(message().find("777"), std::string::npos) << message();
  d.step(2);
  EXPECT_EQ(credit(), before);
  nextRound();
  EXPECT_EQ(server.books().bet, 0);
}

TEST_F(BaccaratTable, ATesterChoosesTheSuits) {
  const Testers testers;
  enter();
  put(0, "Tie");
  d.tap("Entry/Cheat"), d.tap("Keys/Page");
  const char* typed[] = {"3", "0", "", "2", "x", "-1"};
  for (size_t i = 0; i < std::size(typed); ++i) scene::one<Baccarat_CheatKey>()->colors[i]->text = typed[i];
  d.tap("Keys/Send"), d.picture("baccarat_suits.png");
  waitFor(d, GAME_STATE_PLAY);
  const std::vector<int8_t> suits[] = {{3, 0, 1}, {2, 1, 1}};
  for (const size_t side : {0, 1}) {
    const std::vector<int8_t>& dealt = game().join->data.m_vecDrawingInfo[side].m_vecCardType;
    EXPECT_TRUE(std::equal(dealt.begin(), dealt.end(), suits[side].begin())) << side;
  }
}

TEST_F(BaccaratTable, AnEarlyStopSendsTheFinalBetOnce) {
  enter();
  put(0, "Small");
  game().join->round.reach(betting::RoundData::Closed);
  d.run(1);
  const int sent = server.count("game<60");
  waitFor(d, GAME_STATE_PLAY);
  EXPECT_EQ(server.count("game<60"), sent);
  nextRound();
  EXPECT_EQ(server.books().bet, 200);
}

TEST_F(BaccaratTable, AWordThatIsLostDoesNotEndTheRounds) {
  enter();
  for (const char* lost : {"game>60", "game>20", "game>40"}) {  // an answer to a bet, and steps
    put(0, "Small");
    server.fault(lost, "drop");
    const int openings = server.count("game>10");
    ASSERT_TRUE(d.until([&] { return server.count("game>10") > openings; }, 200)) << lost;
    waitFor(d, GAME_STATE_BETTING);
    d.run(2);
    EXPECT_EQ(message(), "") << lost;
    EXPECT_EQ(credit(), server.money()) << lost;
  }
}

TEST_F(BaccaratTable, AFullRoomIsTold) {
  server.fault("game>1", "patch", text::format("{0}:03", {behind(uint32_t(), int32_t(), int32_t())}));  // the result
  bool isTold = false;
  d.afterFrame = [&, serve = d.afterFrame] { serve(), isTold |= message().ends_with("\n(1100)"); };
  EXPECT_THROW(enter(), Error);
  EXPECT_TRUE(isTold);
  d.afterFrame = {};
}

TEST_F(BaccaratTable, WhoHearsOfNoRoundJoinsAnew) {
  enter();
  for (const char* command : {"game>10", "game>20", "game>30", "game>40"}) server.fault(command, "drop", "", -1);
  visit.seeOpenedAnew(85);
}

TEST_F(BaccaratTable, RoadsAndInformation) {
  enter();
  d.tap("Strip/Handle"), d.run(0.4);
  EXPECT_FALSE(d.canTap("TopBar/HomeBtn"));
  d.press("Panel/Next Player"), d.step(3);
  d.picture("baccarat_roads.png");
  d.release();
  d.tap("Panel/BigEye"), d.tap("Strip/Beads");
  EXPECT_FALSE(d.sees("Panel/Big"));
  d.picture("baccarat_roads_large.png");
  d.tap("Panel/Small");
  EXPECT_TRUE(d.sees("Panel/Big"));
  d.tap("Strip/Handle"), d.step(2);

  d.tap("TopBar/InfoBtn"), d.step(2);
  d.tap("Pages/Back");
  EXPECT_EQ(game().m_InfoPageCtrl->pages->page(), 7);
  for (int page = 1; page <= 8; ++page)
    d.tap("Pages/Next"), d.run(0.9), d.picture("baccarat_info" + text::number(page) + ".png");
  d.tap("Pages/Dot 5"), d.run(0.9);
  EXPECT_EQ(d.read("Limits/Area 7/Limit 2"), "5,000");
}

TEST_F(BaccaratTable, ASpeedRoomDealsDuringTheBetsAndNobodySqueezes) {
  enter(2);
  EXPECT_EQ(game().m_BtnAndBetPanelBtn->m_ChipsButton->chosen(), 500);
  d.run(3);
  EXPECT_TRUE(game().m_PokerMoveCtrl->cards[baccarat::BR]->isLying());
  EXPECT_TRUE(d.canTap("Areas/Banker/Cloth"));
  d.picture("baccarat_speed.png");
  put(0, "Tie");
  game().join->Send_CheatReq(Baccarat_Protocol::ByPoints, {3, 1, 1}, {7, 1, 1});
  waitFor(d, GAME_STATE_PLAY);
  d.run(0.6);
  d.drag("Banker Upper/Card 1", {200, 0});
  EXPECT_FALSE(game().m_PokerSeeMgr->cards[baccarat::BL]->isOpen());
  waitFor(d, GAME_STATE_SETTLE);
  EXPECT_EQ(d.read("Banker/Point") + d.read("Player/Point"), "37");
}

TEST_F(BaccaratTable, ASmallPhoneGetsItsOwnScene) {
  device().platform = Device::Android;
  device().memoryMb = 1024;
  enter();
  EXPECT_GT(server.count("http</ab/4.140.163/Baccarat_low*"), 0);
}

TEST(BaccaratNews, OfAJackpotElsewhereWaitUntilTheFieldsAreClosed) {
  GameVisit visit({"baccarat"}, {"jackpot_news"});
  Driver& d = visit.d;
  visit.enter(gamePlayers().at(0));
  waitFor(d, GAME_STATE_BETTING);
  visit.server.tell("feature jackpot_news fortune 1");
  ASSERT_TRUE(d.until([&] { return d.sees("Jackpot News/Win"); }));
  EXPECT_FALSE(d.canTap("Areas/Banker/Cloth"));
}

TEST(BaccaratAlone, PlaysRoundAfterRoundAgainstItsLocalServer) {
  Driver d("Baccarat_Foreign");
  d.run(1.6);
  EXPECT_FALSE(d.sees("Testers/Entry"));
  d.picture("baccarat_waiting.png");
  ASSERT_TRUE(d.until([&] { return d.canTap("Areas/Tie/Cloth"); }));
  EXPECT_TRUE(d.canTap("TopBar/HomeBtn") && d.canTap("TopBar/InfoBtn")) << "the roads no longer lie open";
  EXPECT_EQ(d.read("Strip/Rounds"), "#9");
  EXPECT_EQ(d.read("Round/Number"), "123456790");
  d.tap("Areas/Tie/Cloth");
  EXPECT_EQ(d.read("TopBar/Credit/Number"), "950");
  for (int round = 0; round < 3; ++round) waitFor(d, GAME_STATE_SETTLE), waitFor(d, GAME_STATE_BETTING);
  EXPECT_EQ(d.read("Strip/Rounds"), "#12");
}

TEST(BaccaratAlone, OneEntryBeginsWithTheSecondChip) {
  Visit::begin(GameIconData::ofCatalogue("PX_RMBaccarat"));
  Driver d("Baccarat");
  d.run(1.6);
  EXPECT_EQ(game().m_BtnAndBetPanelBtn->m_ChipsButton->chosen(), 200);
}

TEST(BaccaratAlone, EveryTestersButtonWorks) {
  const Testers testers;
  Driver d("Baccarat_Speed");
  d.run(1.5);
  d.tap("Entry/Cheat");
  for (int button = 1; button <= 17; ++button) d.tap("Keys/Test " + text::number(button)), d.run(0.5);
  d.picture("baccarat_keys.png");
  d.tap("Entry/Messages");
  EXPECT_TRUE(d.read("Slot 2/1").starts_with("局號:123456790,歷史紀錄:9筆,"));
  d.picture("baccarat_testers.png");
}

}  // namespace
