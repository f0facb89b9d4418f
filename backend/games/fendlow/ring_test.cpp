#include "ring.h"

#include <gtest/gtest.h>

#include "backend/core/visitor.h"

namespace backend::fendlow {
namespace {

using P = Protocol;

const Game& fendlow() { return *std::ranges::find(games(), P::kGameID, &Game::id); }

struct Rings : testing::Test {
  House house{1};
  Visitor ann{house, fendlow(), "ann"}, bob{house, fendlow(), "bob"};

  static void search(Visitor& who, int32_t stake, int32_t length) {
    who.send(P::U2G_JOIN_ROOM_REQ, uint32_t(1), uint32_t(1), int32_t(P::SEARCH), stake, length);
    EXPECT_EQ(who.take(P::G2U_JOIN_ROOM_ACK).read<int32_t>(), 0);
  }
  void pass(double secs) { house.loop.advance(house.now() + secs); }
  static RoomStatus latest(Visitor& who) {  // of all that has arrived
    RoomStatus status;
    while (who.has(P::G2U_GAME_UPDATE_ACK))
      status = std::get<2>(who.take(P::G2U_GAME_UPDATE_ACK).read<int32_t, uint32_t, RoomStatus>());
    return status;
  }
  static void punch(Visitor& who, Punch punch) {
    const uint32_t serial = static_cast<Ring*>(who.seat->room)->serialNumber();
    who.send(P::U2G_ROUND_CONFIRM_REQ, serial, uint32_t(2), punch);
  }
};

TEST_F(Rings, NobodyHearsOfAFistBeforeBothAreThrownAndTheWinnerTakesThePot) {
  search(ann, 2, 1);
  search(bob, 2, 1);
  pass(1);
  EXPECT_EQ(ann.account.money, 700);
  punch(ann, Paper);
  const RoomStatus before = latest(bob);
  EXPECT_EQ(before.m_byteStatus, WaitPunch);
  EXPECT_EQ(before.m_OpponentInfo.m_sUserName, "ann");
  EXPECT_EQ(before.m_OpponentInfo.m_byteIsConfirm, 1);
  EXPECT_EQ(before.m_OpponentInfo.m_byteResult, 0);
  EXPECT_EQ(latest(ann).m_PlayerInfo.m_byteResult, Paper);

  punch(bob, Rock);
  const RoomStatus after = latest(bob);
  EXPECT_EQ(after.m_byteStatus, RoundEnd);
  EXPECT_EQ(after.m_OpponentInfo.m_byteResult, Paper);
  EXPECT_EQ(after.m_OpponentInfo.m_byteWinRound, 1);
  pass(10);
  EXPECT_EQ(latest(ann).m_PlayerInfo.m_iTotalWin, 570);
  EXPECT_EQ(ann.account.money, 700 + 570);
  EXPECT_EQ(bob.account.money, 700);
}

TEST_F(Rings, OtherTermsFindAnotherOpponentAndWhoIsAloneFightsAGuest) {
  search(ann, 1, 1);
  search(bob, 1, 2);
  EXPECT_NE(ann.seat->room, bob.seat->room);
  pass(2);
  EXPECT_FALSE(ann.has(P::G2U_GAME_UPDATE_ACK));
  pass(2);
  EXPECT_NE(latest(ann).m_OpponentInfo.m_sUserName, "");
  EXPECT_EQ(latest(bob).m_byteWinTimes, 2);
}

TEST_F(Rings, ALostLineFindsItsMatchAgainAndOneThatStaysAwayIsFoughtToItsEnd) {
  search(ann, 1, 2);
  search(bob, 1, 2);
  pass(1);
  punch(bob, Scissors);
  pass(9);  // a guest may have sat down meanwhile
  ann.arrived.clear();
  ann.join();
  ASSERT_TRUE(ann.seat->room);
  EXPECT_EQ(ann.seat->room, bob.seat->room);
  Message back = ann.take(P::G2U_JOIN_LOBBY_COMPLETE);
  back.read<int32_t, uint32_t, uint32_t>(), back.read<ThemeSetting, GameInfoData>();
  const auto [isBack, recover] = back.read<uint8_t, RecoverData>();
  EXPECT_EQ(isBack, 1);
  EXPECT_EQ(recover.m_RoomStatus.m_OpponentInfo.m_sUserName, "bob");
  EXPECT_EQ(recover.m_RoomStatus.m_OpponentInfo.m_byteResult, 0);

  ann.seat.reset(), bob.seat.reset();
  pass(600);
  EXPECT_EQ(ann.account.money + bob.account.money, 2000 - 10);
}

}  // namespace
}  // namespace backend::fendlow
