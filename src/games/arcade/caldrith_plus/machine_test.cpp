/*
 * Plays this machine on a local table and in a private room, and checks what the player sees and
 * is paid. Where the draw matters, a function in the server's rig changes it, so that the sums are
 * known beforehand. The awaits run the game until a sight or a value turns up, so their order is
 * the order in which the show has to bring them.
 */
#include "games/arcade/common/caldrith_machine/rooms_test.h"
#include "games/arcade/common/caldrith_machine/table_test.h"

namespace caldrith_machine {
namespace {

// 50 units on each slot; the local table has the red lion at 0.6, the rabbits at 0.8 and 1.2, the colours at 1.9.
TEST(PlusMachine, FreeStopsAddUpAndTheBallDoublesItsPrizeOnTheWinPanel) {
  LocalTable t("caldrith_plus");
  t.server().rig = [](Cmd_GameDrawing& draw) {
    draw = {draw.m_uiRoundNo,
            PRIZE_TYPE_FREE_TWO,
            {12, 8, 2},
            draw.m_vecAnimalOdds,
            NO_DRAGON,
            0,
            0,
            doubleOddsFor(ODDS_INDEX_RED)};
  };
  t.awaitBetting();
  for (const int slot : {0, 2, 3, 11}) t.bet(slot);
  t.awaitSight("Holder/Ball"), t.run(1), t.picture("caldrith_plus_ball.png");
  t.awaitSight("Head/Red Beam");
  // Each bet is 100 credits. The first stop pays 60 for the lion and 190 for the colour, which
  // makes 250; the next two add 80 and 120.
  for (const char* sum : {"250", "330", "450"}) t.until([&] { return t.read("Field 1/Number") == sum; });
  t.run(1.5), t.picture("caldrith_plus_free_stop.png");
  t.awaitSight("Win/Board");
  EXPECT_EQ(t.read("Win/Board/Number"), "450");
  // The panel opens with the plain sum, and the ball then adds the red prize once more: 450 + 190
  // = 640.
  t.until([&] { return t.read("Win/Board/Number") == "640"; });
  t.picture("caldrith_plus_doubled.png");
  // Sets only the stop and leaves the rest of the draw as the server made it. This round shows
  // that the usual head is back after the coloured one.
  t.server().rig = [](Cmd_GameDrawing& draw) { draw.m_vecAnimalPos = {3}; };
  t.awaitBetting();
  // 500,000 less four bets of 100, plus the win of 640.
  EXPECT_EQ(t.credit(), "500,240");
  t.awaitSight("Head/Beam");
  EXPECT_TRUE(t.sees("Head/Dragon"));
  EXPECT_FALSE(t.sees("Head/Other Dragon"));
}

TEST(PlusMachine, TakesABetInTheLastSecond) {
  LocalTable t("caldrith_plus");
  t.awaitBetting();
  t.until([&] { return t.data().gameBettingCountDown < 0.3; });
  t.bet(11);
  t.awaitSight("Head/Beam");
  EXPECT_EQ(t.credit(), "499,900");
}

TEST(PlusMachine, TheRulesSlideInAndCloseAtATouch) {
  LocalTable t("caldrith_plus");
  t.awaitBetting();
  t.tap("TopBar/InfoBtn"), t.run(1), t.picture("caldrith_plus_info.png");
  // A drag scrolls the page and has to leave it open; the tap on the same view closes it.
  t.drag("Page/View", {0, 200}), t.run(3);
  EXPECT_TRUE(t.sees("Info/Page"));
  t.tap("Page/View"), t.step();
  EXPECT_FALSE(t.sees("Info/Page"));
}

TEST(PlusMachine, SettingsWithoutAnOddsDenominatorAreNotPlayed) {
  LocalTable t("caldrith_plus");
  t.server().replied = [](auto&) {};
  t.expect("m_iOddsDenominator(0) error");
  // This message gives no odds denominator, so it stays 0. The client has to log the error and
  // keep no record of having joined.
  t.fromServer(G2U_JOIN_LOBBY_COMPLETED,
               Cmd_JoinedLobbyCompleted{0, {.m_vecMinBet = {1, 1, 1}, .m_vecMaxBet = {9, 9, 9}}, 0, 0});
  EXPECT_FALSE(t.data().cmdJoinedLobbyCmp);
}

TEST(PlusMachine, PlaysInAPrivateRoomOfTheBackend) {
  PrivateRooms visit("caldrith_plus", "List/Room 0");
  visit.play("win");
  visit.exitToList();
  visit.leave();
}

}  // namespace
}  // namespace caldrith_machine
