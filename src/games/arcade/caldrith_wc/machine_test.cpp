/*
 * Runs the football machine on a local table and in a private room. The champion case fixes the
 * draw with a cheat key and a stop, then awaits the set pieces in the order of the show. The
 * others check how the chip follows the credit and how a room is picked from the cards.
 */
#include "games/arcade/common/caldrith_machine/rooms_test.h"
#include "games/arcade/common/caldrith_machine/table_test.h"

namespace caldrith_machine {
namespace {

TEST(FootballMachine, TheChampionHasItsShowAndItsThreeWins) {
  LocalTable t("caldrith_wc");
  t.server().localCheatKey = FakeServer::LOCAL_CHEAT_KEY_DRAGON;
  t.server().rig = [](Cmd_GameDrawing& draw) { draw.m_vecAnimalPos = {12}; };
  t.awaitBetting();
  t.bet(0), t.bet(10);
  t.awaitSight("Spots Out/Cup"), t.run(1), t.picture("caldrith_wc_champion.png");
  t.awaitSight("Show/Volley 2"), t.run(0.7), t.picture("caldrith_wc_volley.png");
  t.awaitSight("Show/Shot"), t.run(4.5), t.picture("caldrith_wc_shot.png");
  t.awaitSight("Win/Board"), t.run(1), t.picture("caldrith_wc_win.png");
  EXPECT_EQ(t.read("Win/Board/Number"), "1800");
  t.awaitSight("Pauses/Logo");
  // The bets leave 499,900, and the win adds 1800.
  EXPECT_EQ(t.credit(), "501,700");
}

TEST(FootballMachine, TheChosenChipStepsDownWithTheCredit) {
  LocalTable t("caldrith_wc");
  t.server().m_iLocalMoney = 1060;
  t.awaitBetting();
  t.tap("Chips/Chip 4"), t.bet(0), t.step(4), t.bet(1), t.step();
  // The first bet takes 1000 of the 1060. The remaining 60 cannot pay for that chip again, so the
  // second bet is made with 50.
  EXPECT_EQ(t.data().bet, (Bets{1000, 50}));
}

TEST(FootballMachine, ARoomIsChosenFromARowOfCards) {
  LocalTable t("caldrith_wc");
  t.server().matchRoomMode = MATCH_MODE_ROOM_LIST;
  t.awaitSight("Row/Room"), t.run(1), t.picture("caldrith_wc_rooms.png");
  EXPECT_TRUE(t.sees("Room/Full"));
  t.drag("Row/Room", {-300, 0}), t.run(2);
  const auto& cards = scene::find("List/View/Row")->children();
  ASSERT_EQ(cards.size(), 11u);
  // Gives the third card a name of its own, so that the tap cannot land on another one.
  cards[2]->name = "Empty";
  t.tap("Row/Empty");
  t.awaitSight("CountDown");
}

TEST(FootballMachine, PlaysInAPrivateRoomOfTheBackend) {
  PrivateRooms visit("caldrith_wc", "Row/Room");
  visit.play("win");
  visit.exitToList();
  visit.leave();
}

}  // namespace
}  // namespace caldrith_machine
