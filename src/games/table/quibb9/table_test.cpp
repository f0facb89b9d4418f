#include "engine/scene/scene.h"
#include "engine/service/store.h"
#include "framework/game/cheat/cheat_panel_test.h"
#include "games/table/quibb9/main_game.h"
#include "games/test/game_test.h"

namespace {

using namespace Quibb9;

struct PointsTable : GameTest {
  Q9_Main& main() { return *scene::one<Q9_Main>(); }
  const Q9_GameData& data() { return main().client->data; }
  void reach(Q9_Main::State state) {
    ASSERT_TRUE(d.until([&] { return main().CurrentState() == state; }, 90)) << enumName(state);
  }
  void loseTheLine() {
    const auto isLoading = [] { return bool(scene::find("LoadingGame")); };
    server.tell("script drop");
    ASSERT_TRUE(d.until(isLoading, 10));
    ASSERT_TRUE(d.until([=] { return !isLoading(); }, 20));
  }
  // Ranks and suits of the player's three cards, then of the banker's.
  void set(std::vector<int8_t> cards) { main().client->SendCheatReq(cards), d.run(0.1); }
};

TEST_F(PointsTable, AStakeIsLaidInSmallerChipsAndTheThirdCardIsDrawnAside) {
  settings::setNumber("Quibb9_SelfCheck", 0);
  d.tap("View/Chips/Chip 2"), d.run(1.2);  // all are seen again
  d.picture("quibb9_chips.png");
  d.tap("View/Chips/Chip 3"), d.run(1.2);
  set({1, 0, 0, 1, 4, 2, 9, 0, 6, 1, 3, 3});
  d.tap("Bar/Bet");
  d.run(0.5);
  EXPECT_EQ(server.journal("game<11").back().text.substr(8), "c409000002000000");  // 2500, final
  EXPECT_EQ(main().chips->count(data().m_iMySeatId), 5);
  reach(Q9_Main::CallAndCheck);
  EXPECT_FALSE(d.canTap("Bar/Fold"));  // with three points nobody stays
  d.tap("Bar/Call");
  d.picture("quibb9_call.png");
  ASSERT_TRUE(d.until([&] { return d.sees("Squeeze/Show"); }, 40));
  d.tap("Squeeze/Self"), d.run(0.6);
  d.picture("quibb9_squeeze.png");
  EXPECT_EQ(settings::number("Quibb9_SelfCheck"), 1);
  reach(Q9_Main::Reslut);
  d.run(1);
  d.picture("quibb9_result.png");
  EXPECT_EQ(data().GetOwnPokeCallInfo()->m_iPokerPoint, 8);
  reach(Q9_Main::Bet);

  set({1, 0, 0, 1, 4, 2, 9, 0, 6, 1, 3, 3});
  d.tap("Bar/Bet");
  reach(Q9_Main::CallAndCheck);
  d.tap("Bar/Call");
  ASSERT_TRUE(d.until([&] { return d.sees("Squeeze/Show"); }, 40));
  d.run(1.2);
  const Ref<Object> cover = scene::find("Squeeze/Show/First");
  d.drag("Squeeze/Show/First", {30, 0});
  EXPECT_GE(cover->pos().x, 74);  // to the right it stays
  d.drag("Squeeze/Show/First", {-70, 0});
  d.run(0.5);
  EXPECT_LT(cover->pos().x, 24);
  d.run(1.8);
  EXPECT_FALSE(d.sees("Squeeze/Show"));
}

TEST_F(PointsTable, ItPlaysByItselfByTheRulesOfThePanel) {
  d.tap("Bar/AutoBtn");
  d.run(0.2);
  d.tap("Auto/Page/Kind 0"), d.tap("Auto/Page/Plus 0"), d.tap("Auto/Page/Plus 0"), d.tap("Auto/Page/Plus 2");
  d.tap("Auto/Page/Bets"), d.tap("Auto/Page/Less Times"), d.tap("Auto/Page/Higher");
  d.picture("quibb9_auto.png");
  server.fault("game>11", "delay", "3");  // so that the bet is asked for again, and answered twice
  d.tap("Auto/Page/Start");
  EXPECT_EQ(settings::get("Quibb9_AutoSetting"), "True;True;False;False;5;3;5;True;3;2");
  ASSERT_TRUE(d.until([&] { return data().m_iBetAmt == 500; }, 40));
  d.run(1);
  EXPECT_EQ(d.read("Bar/Auto Left/Number"), "99");
  PlayerCallInfo hand{.m_iPokerPoint = 5, .m_iOdds = 1};
  EXPECT_TRUE(main().autoSet->wouldCall(hand));
  hand.m_iOdds = 2;
  EXPECT_FALSE(main().autoSet->wouldCall(hand));
  reach(Q9_Main::Reslut);
  reach(Q9_Main::Bet);
  ASSERT_TRUE(d.until([&] { return d.read("Bar/Auto Left/Number") == "98"; }, 20));
  d.tap("Bar/StopAuto");
  EXPECT_TRUE(d.sees("Bar/AutoBtn"));
}

TEST_F(PointsTable, ALookAtThePanelStakesNothing) {
  const auto stakes = [this] { return server.count("game<11"); };
  const auto openPanel = [this] { waitToTap("Bar/AutoBtn"), d.tap("Bar/AutoBtn"), d.run(0.3); };
  openPanel();
  d.tap("Auto/Page/Bets"), d.tap("Auto/Page/Start"), d.run(2);
  EXPECT_EQ(stakes(), 1);
  d.tap("Bar/Auto Left");
  openPanel();
  reach(Q9_Main::Reslut), reach(Q9_Main::Bet), d.run(2);
  EXPECT_EQ(stakes(), 1) << "they have been ended";
  d.tap("Auto/Page/Higher"), d.tap("Auto/Page/Cancel");
  d.press("Bar/Bet"), d.run(1.5), d.release();
  EXPECT_EQ(stakes(), 2);
  EXPECT_EQ(server.journal("game<11").back().text.substr(8), "f401000002000000") << "a cancelled stake";
}

TEST_F(PointsTable, AutomaticBetsThatCanNotBePaidEndAndTheWayHomeIsOpen) {
  d.press("Bar/Bet"), d.run(1.5), d.release();
  reach(Q9_Main::Reslut);
  server.tell("money 100");
  reach(Q9_Main::Bet), d.run(0.5);
  EXPECT_TRUE(d.canTap("TopBar/HomeBtn"));
  d.tap("Bar/AutoBtn"), d.run(0.3), d.tap("Auto/Page/Start"), d.run(0.3);
  EXPECT_TRUE(d.canTap("Bar/AutoBtn")) << "nothing has begun";
}

TEST_F(PointsTable, WhoChangesHisSeatStillSeesTheTimeToBet) {
  std::string seat;
  const auto hasFreeSeat = [&] {
    for (int other = 0; other < Q9_Protocol::kSeats; ++other)
      if (d.canTap(seat = text::format("Seats/Seat {0}/Couch", {other}))) return true;
    return false;
  };
  for (int rounds = 0; rounds < 30 && !hasFreeSeat(); ++rounds) {
    d.tap("Bar/Bet");
    reach(Q9_Main::Reslut), reach(Q9_Main::Bet), d.run(1.5);
  }
  d.tap(seat), d.run(1);
  EXPECT_FALSE(d.sees(seat));
  EXPECT_TRUE(d.sees(text::replaced(seat, "Couch", "Time")));
}

TEST_F(PointsTable, WhoNeedsNoCardIsNotToldOfABadNetworkWhileTheOthersDecide) {
  for (int rounds = 0; rounds < 3; ++rounds) {
    server.deal("natural");
    waitToTap("Bar/Bet");
    d.tap("Bar/Bet");
    reach(Q9_Main::WaitToDraw);
    for (; main().CurrentState() == Q9_Main::WaitToDraw; d.run(0.5)) ASSERT_FALSE(d.sees("Reconnect Window/Waiting"));
  }
}

TEST_F(PointsTable, ARefusedBetCanBeMadeAgain) {
  server.fault("game>11", "patch", "8:02");
  d.tap("Bar/Bet");
  d.run(0.4);
  EXPECT_EQ(d.read("Error/Words"), "Your bet was not taken.");
  EXPECT_EQ(data().m_iBetAmt, 0);
  EXPECT_TRUE(d.canTap("Bar/Bet"));
  d.tap("TopBar/InfoBtn"), d.run(1.1);
  d.picture("quibb9_rules.png");
  EXPECT_EQ(d.read("Rules/Page/View/Content/Fee/Rate"), "5");
  d.tap("Rules/Page/Close");
  EXPECT_TRUE(d.canTap("TopBar/HomeBtn"));
}

TEST_F(PointsTable, NothingIsTakenBeforeTheSeatIsKnown) {
  visit.leave();
  server.fault("game>1", "delay", "15");
  visit.enter(gamePlayers().at(0));
  EXPECT_TRUE(d.canTap("Bar/Bet"));
}

TEST_F(PointsTable, WhoHearsOfNoRoundJoinsAnew) {
  for (const char* said : {"game>5", "game>15", "game>20"}) server.fault(said, "drop", "", -1);
  visit.seeOpenedAnew(65);
}

TEST_F(PointsTable, WhoComesBackWhileBetsAreOpenPlaysOnWithHis) {
  const int64_t before = server.money();
  server.deal("win");
  d.tap("Bar/Bet"), d.run(0.5);
  loseTheLine();
  reach(Q9_Main::Bet), d.run(0.5);
  EXPECT_EQ(credit(), before - 100);
  EXPECT_FALSE(d.canTap("Bar/Bet"));
  reach(Q9_Main::Reslut), reach(Q9_Main::Bet);
  EXPECT_EQ(server.count("game<11"), 1);
  EXPECT_GT(server.books().won, server.books().bet);
  EXPECT_EQ(credit(), server.money());
}

TEST_F(PointsTable, WhoComesBackDuringTheRoundReadsWhatHeHasWon) {
  const int64_t before = server.money();
  server.deal("win");
  d.tap("Bar/Bet");
  reach(Q9_Main::Deal);
  loseTheLine();
  EXPECT_EQ(digitsOf(d.read("TopBar/Credit/Number")), before - 100);
  ASSERT_TRUE(d.until([this] { return d.sees("Won Away/Band/Words"); }, 60));
  EXPECT_EQ(digitsOf(d.read("Won Away/Band/Words")), server.books().won);
  EXPECT_EQ(credit(), server.money());
}

TEST_F(PointsTable, TestersSetTheCards) {
  const Testers testers;
  visit.leave();
  visit.enter(gamePlayers().at(0));
  d.tap("Testers/Open");
  for (const auto& [list, entry] : {std::pair("01", "A"), {"02", "spade"}, {"03", "3"}, {"04", "heart"}})
    d.tap(std::string("Testers/Panel/Choice ") + list), d.tap(std::string("List/Content/") + entry);
  d.picture("quibb9_testers.png");
  d.tap("Testers/Panel/Send");
  EXPECT_EQ(server.journal("game<100").back().text, "00000201ffffffffffffffff");
}

}  // namespace
