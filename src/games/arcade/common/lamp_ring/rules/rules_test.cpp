#include <gtest/gtest.h>

#include "games/arcade/common/lamp_ring/rules/bonus_roll.h"
#include "games/arcade/common/lamp_ring/rules/recv_order.h"

namespace lamp_ring {
namespace {

using Verdict = betting::RoundOrder::Verdict;

TEST(LampRing, TheBonusRollsFromTheSeed) {
  int64_t number = 1234;
  for (const int64_t next : {141, 161, 191, 222, 262}) EXPECT_EQ(number = nextBonusRoll(number, 5000), next);
  EXPECT_EQ(nextBonusRoll(3456, 42500), 4114);
}

TEST(LampRing, ADrawBeforeTheAnswerToTheBetBreaksOnlyAStrictGame) {
  for (const auto& [guard, verdict] :
       {std::pair(Traits::Guard::Strict, Verdict::Broken), {Traits::Guard::Lenient, Verdict::Taken}}) {
    betting::RoundOrder order = orderOf(guard);
    for (const G2U step : {G2U_JOIN_LOBBY_COMPLETE, G2U_JOIN_ROOM_ACK})
      EXPECT_EQ(order.judge(step, {}), Verdict::Taken);
    EXPECT_EQ(order.judge(G2U_GAME_BETTING, {.isWaiting = true}), Verdict::Taken);
    EXPECT_EQ(order.judge(G2U_GAME_STOP_BETTING, {}), Verdict::Taken);
    EXPECT_EQ(order.judge(G2U_GAME_DRAWING, {}), verdict);
  }
}

}  // namespace
}  // namespace lamp_ring
