#include "table.h"

#include <gtest/gtest.h>

#include "backend/core/visitor.h"

namespace backend::chinese_poker {
namespace {

TEST(ChinesePokerTable, WhoSitsPlaysOnWithTheBringInAndMeetsOthersAfterSomeRounds) {
  House house{1};
  const Game& game = *std::ranges::find(games(), "chinese_poker", &Game::assets);
  const ChinesePoker_ThemeInfo& hall = halls()[P::HALL_TYPE_LOW];
  Visitor ann(house, game, "ann", hall.m_iMinGate);
  const auto join = [&] {
    Message in = ann.ask(P::JOIN_ROOM, int32_t(10), hall.m_iHallID);
    EXPECT_EQ(in.i32(), P::PLAYER_JOINROOM_SUCCESS);
    return in.read<ChinesePoker_JoinRoomAck>().m_iRoomID;
  };
  const int32_t room = join();
  int32_t rounds = 0;
  for (bool isDue = false; !isDue && house.now() < 3600; house.loop.advance(house.now() + 0.5)) {
    if (const auto next = ann.seat->host().nextRequest()) ann.seat->receive(*next);
    if (!ann.has(P::GAME_RESULTING)) continue;
    const auto [round, won, wins, again] =
        ann.take(P::GAME_RESULTING).read<uint32_t, int32_t, std::vector<ChinesePoker_PlayerWin>, int32_t>();
    isDue = again != 0;
    ++rounds;
    ann.account.money = hall.m_iBringInMoney;
  }
  EXPECT_EQ(rounds, hall.m_iPlayTime);
  ann.ask(P::LEAVE_ROOM);
  EXPECT_NE(join(), room);
}

}  // namespace
}  // namespace backend::chinese_poker
