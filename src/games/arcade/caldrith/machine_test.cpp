#include <cmath>

#include "engine/service/device.h"
#include "engine/ui/input_source.h"
#include "games/arcade/common/caldrith_machine/ring/run_ctl.h"
#include "games/arcade/common/caldrith_machine/rooms_test.h"
#include "games/arcade/common/caldrith_machine/seats/shoot_chip_ctl.h"
#include "games/arcade/common/caldrith_machine/table_test.h"
#include "games/test/game_test.h"

namespace caldrith {
using namespace caldrith_machine;
namespace {

// The local table's money is twice the bet units, and its least bet 50 units.
TEST(Machine, TheLightEndsOnEveryPositionThatIsDrawn) {
  LocalTable t("caldrith");
  t.server().betTime = 3000;
  t.awaitBetting();
  RunCtl& ring = *t.app().mainGameSrc()->runCtl;
  for (const bool isBonus : {false, true}) {
    for (int pos = 0; pos < RUN_LEN; ++pos) {
      const kit::PSJob run = kit::PSJob::AddJob(isBonus ? ring.PlayExtra(pos) : ring.Play(pos));
      t.until([&] { return !run.running(); });
      const Vec3 seat = ring.item(pos).object().pos();
      const float off = ring.dragonHead().angles().z - std::atan2(seat.x, -seat.y) / kRadians;
      EXPECT_NEAR(std::remainder(off, 360.f), 0, 0.01) << pos;
    }
  }
}

TEST(Machine, ADragonRoundShowsItsWinsOneByOneAndPaysThemAtTheEnd) {
  LocalTable t("caldrith");
  t.server().localCheatKey = FakeServer::LOCAL_CHEAT_KEY_DRAGON;
  t.server().rig = [](Cmd_GameDrawing& draw) { draw.m_vecAnimalPos = {12}; };
  t.awaitBetting();
  t.bet(0), t.bet(10), t.step();
  EXPECT_EQ(t.credit(), "499,800");
  EXPECT_FALSE(t.canTap("TopBar/HomeBtn"));
  t.awaitSight("Show/Circling 2"), t.run(0.8), t.picture("caldrith_dragons.png");
  t.awaitSight("Show/Rising"), t.run(1), t.picture("caldrith_dragon_rises.png");
  for (const char* sum : {"2400", "3000", "3600"}) t.until([&] { return t.read("Field 1/Number") == sum; });
  t.run(0.6), t.picture("caldrith_bonus.png");
  t.awaitSight("Win/Board"), t.run(1), t.picture("caldrith_win.png");
  EXPECT_EQ(t.credit(), "499,800");
  t.awaitSight("Pauses/Logo");
  EXPECT_EQ(t.credit(), "503,400");
}

TEST(Machine, TheKeysDoubleClearAndRepeatTheBets) {
  LocalTable t("caldrith");
  t.awaitBetting();
  EXPECT_FALSE(t.canTap("Body/Rebet"));
  t.tap("Chips/Chip 3"), t.bet(2), t.bet(3), t.tap("Body/Double");
  t.tap("Chips/Chip 0"), t.bet(3), t.step();
  EXPECT_EQ(t.data().bet, (Bets{0, 0, 200}));
  t.awaitBetting();
  t.tap("Body/AutoOn"), t.step();
  EXPECT_EQ(t.data().bet, (Bets{0, 0, 200}));
  t.awaitBetting();
  EXPECT_EQ(t.data().bet, (Bets{0, 0, 200}));
  t.tap("Body/Clear");
  t.awaitBetting();
  EXPECT_EQ(t.data().bet, Bets{});
}

TEST(Machine, AutoAndThePanelAreServedInTheResultToo) {
  LocalTable t("caldrith");
  t.awaitBetting();
  t.bet(2), t.tap("Body/Lock");
  t.awaitBetting();
  t.tap("Body/AutoOn");
  t.awaitSight("Win/Board"), t.run(1);
  t.tap("Body/AutoOff"), t.tap("Body/Unlock"), t.run(1);
  t.tap("Body/Close"), t.run(1);
  EXPECT_FALSE(t.sees("Slots/Slot 0"));
  t.awaitBetting();
  EXPECT_EQ(t.data().bet, Bets{});
}

TEST(Machine, ARefusalBringsBackTheBetsThatWereAccepted) {
  LocalTable t("caldrith");
  t.awaitBetting();
  t.bet(0), t.run(1), t.bet(1);
  t.fromServer(G2U_ROLL_ACK, Cmd_RollAck{1, BET_RESULT_LACK_MONEY});
  t.step(2);
  EXPECT_EQ(t.data().bet, Bets{50});
  EXPECT_EQ(t.credit(), "499,900");
}

TEST(Machine, ARefusalThatTheDrawHasOvertakenIsTold) {
  LocalTable t("caldrith");
  t.awaitBetting();
  t.bet(0), t.run(1);
  t.server().replied = [&](Va2::Common::Command& reply) {
    if (reply.type() != G2U_ROLL_ACK) reply.ResetContentPosition(), t.app().link->receive(reply);
  };
  t.awaitSight("Head/Beam");
  t.fromServer(G2U_ROLL_ACK, Cmd_RollAck{1, BET_RESULT_LACK_MONEY, FINAL});
  t.step(3);
  EXPECT_EQ(t.data().bet, Bets{});
  EXPECT_TRUE(t.sees("Confirm/No"));
}

// The line is silent from the last chip on, and brings its answer, the close and the draw at once.
TEST(Machine, ABetWhoseAnswerComesWithTheDrawPlays) {
  LocalTable t("caldrith");
  t.awaitBetting();
  std::vector<Va2::Common::Command> late;
  t.server().replied = [&](Va2::Common::Command& reply) { late.push_back(reply.Clone()); };
  t.bet(0), t.until([&] { return !late.empty() && late.back().type() == G2U_GAME_DRAWING; });
  t.server().replied = {};
  for (Va2::Common::Command& reply : late) reply.ResetContentPosition(), t.app().link->receive(reply);
  t.awaitSight("Confirm/Yes");
  EXPECT_EQ(t.data().bet, Bets{50});
}

TEST(Machine, AChipIsThereOnlyWhileTheCreditPaysForIt) {
  LocalTable t("caldrith");
  t.server().m_iLocalMoney = 2050;
  t.awaitBetting();
  EXPECT_TRUE(t.canTap("Chips/Chip 4"));
  t.bet(0), t.step(2);
  EXPECT_FALSE(t.canTap("Chips/Chip 4"));
  EXPECT_TRUE(t.canTap("Chips/Chip 3"));
}

TEST(Machine, ThePanelOpensWhileTheLightRunsAndStaysWhenItIsLocked) {
  LocalTable t("caldrith");
  t.awaitBetting();
  t.awaitSight("Head/Beam");
  t.tap("Bets/Expand"), t.run(1);
  t.tap("Body/Lock");
  t.awaitBetting();
  t.awaitSight("Head/Beam");
  EXPECT_TRUE(t.sees("Slots/Slot 0"));
  EXPECT_FALSE(input::isWindowAt(device().screen * 0.5f)) << "news would never come";
}

TEST(Machine, ALaterRoundWithLittleTimeLeftIsSkipped) {
  LocalTable t("caldrith");
  t.awaitBetting();
  t.awaitSight("Win/Board");
  t.fromServer(G2U_GAME_BETTING, Cmd_GameBetting{2, listOf({})});
  t.fromServer(G2U_UPDATE_BET_STATE, Cmd_UpdateBetState{2, 5000});
  t.awaitSight("Pauses/Wait"), t.run(1), t.picture("caldrith_wait.png");
  t.fromServer(G2U_GAME_BETTING, Cmd_GameBetting{3, listOf({})});
  t.awaitSight("CountDown");
  EXPECT_EQ(t.read("Round/Number"), "Round No.3");
}

TEST(Machine, ManySkippedRoundsDoNotEndTheVisit) {
  LocalTable t("caldrith");
  t.awaitBetting();
  t.awaitSight("Win/Board");
  for (uint32_t round = 2; round <= 5; ++round) {
    t.fromServer(G2U_GAME_BETTING, Cmd_GameBetting{round, listOf({})});
    t.fromServer(G2U_UPDATE_BET_STATE, Cmd_UpdateBetState{round, 5000});
    t.run(80);
    EXPECT_FALSE(t.sees("MessageBox/Window")) << round;
  }
}

TEST(Machine, TheTotalsFollowWhoComesBetsAndLeaves) {
  LocalTable t("caldrith");
  t.server().betTime = 60;
  t.awaitBetting();
  t.server().replied = [](auto&) {};
  const auto tell = [&](uint32_t players) {
    Cmd_UpdateBetState state{1, 50000, players};
    for (uint32_t i = 0; i < players; ++i) state.m_vecPlayerBetInfo.push_back({20 + i, listOf({160}), 2 + i});
    for (int times = 0; times < 2; ++times) t.fromServer(G2U_UPDATE_BET_STATE, state), t.run(6);
  };
  tell(9);  // more than there are seats
  EXPECT_EQ(t.read("Total 0/Number"), "2880");
  EXPECT_TRUE(t.sees("Seat 7/Face"));
  tell(2);
  EXPECT_EQ(t.read("Total 0/Number"), "640");
  EXPECT_TRUE(t.sees("Seat 2/Face"));
  EXPECT_FALSE(t.sees("Seat 3/Face"));
}

TEST(Machine, AmountsBecomeChips) {
  const PlayScript script = TransValueToChips({0, -30, 165, 120'000});
  EXPECT_TRUE(script[0].empty());
  EXPECT_EQ(script[1], std::vector<int64_t>{-30});
  EXPECT_EQ(script[2], (std::vector<int64_t>{100, 50, 10}));
  EXPECT_EQ(script[3], std::vector<int64_t>(9, 10000));
}

TEST(Rooms, AWrongPasswordIsAskedForAgainAndTheExitLeadsBackToTheList) {
  LocalTable t("caldrith");
  t.server().matchRoomMode = MATCH_MODE_ROOM_LIST;
  t.awaitSight("List/Room 0"), t.run(1), t.picture("caldrith_rooms.png");
  t.tap("List/Room 0"), t.run(1);
  EXPECT_FALSE(t.sees("Rooms/Pad")) << "it is full";
  t.tap("List/Right");
  EXPECT_EQ(t.read("Room 1/Players"), "03/10");
  EXPECT_FALSE(t.sees("List/Room 3"));
  t.tap("List/Room 1");

  const auto typePassword = [&] {
    t.run(1);
    for (const char* key : {"Pad/Key 9", "Pad/Key 3", "Pad/Key 6", "Pad/Key 0"}) {
      EXPECT_FALSE(t.canTap("Pad/Ok"));
      t.tap(key), t.run(0.1);
    }
    EXPECT_EQ(t.read("Digit 2/Text") + t.read("Digit 3/Text"), "*1");
    t.picture("caldrith_password.png");
    t.tap("Pad/Ok");
  };
  typePassword();
  t.server().replied = [](auto&) {};
  t.run(2);
  t.server().replied = {};
  t.fromServer(G2U_JOIN_ROOM_ACK, Cmd_JoinRoomAck{.m_iErroID = PLAYER_JOINROOM_PASSWORD_ERROR});
  t.run(1), t.picture("caldrith_refused.png");
  EXPECT_EQ(t.read("Board 2/Words"), "PASSWORD ERROR!");
  t.tap("Board 2/Ok");
  t.awaitSight("Rooms/Pad");
  typePassword();

  t.awaitSight("CountDown"), t.run(2), t.picture("caldrith_own_room.png");
  t.tap("TopBar/InfoBtn"), t.run(1), t.picture("caldrith_info.png");
  t.tap("Page/Close"), t.run(1);
  t.tap("ExitBtn");
  t.awaitSight("List/Room 0"), t.run(1);
  t.tap("List/Left"), t.tap("List/Room 2");  // empty: no password
  t.awaitSight("CountDown");
}

// The server plays on without who can't show a round, and his first one has all its time.
struct AfterLostOpenings : GameTest {
  void SetUp() override { server.fault("game>11", "drop", "", 5), GameTest::SetUp(); }
};

TEST_F(AfterLostOpenings, WhoHasWaitedForLongPlaysHisRoundToItsEnd) {
  d.tap("Slots/Slot 0"), d.run(60);
  EXPECT_EQ(server.count("game<1"), 1) << "he has joined anew";
}

// The backend's computer players keep every third room to themselves.
TEST(BackendRooms, AnEmptyRoomGetsAPasswordAndATakenOneAsksForItsOwn) {
  PrivateRooms visit("caldrith", "List/Room 0");
  Driver& d = visit.d;
  EXPECT_GE(scene::one<GameData>()->cmdJoinRoomAck->m_iPassword, 0);
  visit.picture("private_room");
  visit.play("win");
  visit.exitToList();
  EXPECT_EQ(d.read("Room 0/Players"), "00/08");
  visit.picture("backend_rooms");

  d.tap("List/Room 2"), d.run(1);
  for (int key = 0; key < 4; ++key) d.tap("Pad/Key 0"), d.run(0.1);
  d.tap("Pad/Ok"), d.run(3);
  EXPECT_EQ(d.read("Board 2/Words"), "PASSWORD ERROR!");
  d.tap("Board 2/Ok"), d.run(2);
  d.tap("Pad/Close"), d.run(1);
  visit.leave();
}

TEST(BackendRooms, ALostLineLeadsBackToTheListAndTheBetIsSettled) {
  PrivateRooms visit("caldrith", "List/Room 0");
  visit.dropDuring("win");
  visit.play("lose");
}

}  // namespace
}  // namespace caldrith
