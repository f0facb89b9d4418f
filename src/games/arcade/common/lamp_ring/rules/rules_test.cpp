#include <gtest/gtest.h>

#include "games/arcade/common/lamp_ring/rules/bonus_roll.h"
#include "games/arcade/common/lamp_ring/rules/recv_order.h"
#include "games/arcade/common/lamp_ring/rules/run_light_mgr.h"

namespace lampring {
namespace {

using Verdict = RecvOrder::Verdict;

TEST(LampRing, TheBonusRollsFromTheSeed) {
  int64_t number = 1234;
  for (const int64_t next : {141, 161, 191, 222, 262}) EXPECT_EQ(number = nextBonusRoll(number, 5000), next);
  EXPECT_EQ(nextBonusRoll(3456, 42500), 4114);
}

TEST(LampRing, TheLightSlowsDownOntoEveryLampInBothDirections) {
  for (const bool isWayRev : {false, true}) {
    for (int end = 0; end < kLamps; ++end) {
      RunLightMgr light;
      std::vector<int> slow;
      light.stepped.set([&](int lamp) {
        if (light.status() == RunLightMgr::STOPPING) slow.push_back(lamp);
      });
      light.StartSpin(kLamps, 5, {{0.1f, 0.1f}, 0.03f, std::vector<float>(6, 0.1f)}, isWayRev, 0);
      light.StopSpin(end);
      for (int second = 1; light.status() != RunLightMgr::NONE; ++second) light.update(second);
      ASSERT_EQ(slow.size(), 6);
      EXPECT_EQ(slow.back(), end);
      EXPECT_EQ(slow.front(), (end + (isWayRev ? 5 : kLamps - 5)) % kLamps);
    }
  }
}

TEST(LampRing, ADrawBeforeTheAnswerToTheBetBreaksOnlyAStrictGame) {
  for (const auto& [guard, verdict] :
       {std::pair(Traits::Guard::Strict, Verdict::Broken), {Traits::Guard::Lenient, Verdict::Taken}}) {
    RecvOrder order(guard);
    for (const G2U step : {G2U_JOIN_LOBBY_COMPLETE, G2U_JOIN_ROOM_ACK})
      EXPECT_EQ(order.judge(step, Protocol::GAME_STATE_PREPARE, false), Verdict::Taken);
    EXPECT_EQ(order.judge(G2U_GAME_BETTING, Protocol::GAME_STATE_WAIT, false), Verdict::Taken);
    EXPECT_EQ(order.judge(G2U_GAME_STOP_BETTING, Protocol::GAME_STATE_BETTING, false), Verdict::Taken);
    EXPECT_EQ(order.judge(G2U_GAME_DRAWING, Protocol::GAME_STATE_BETTING, false), verdict);
  }
}

}  // namespace
}  // namespace lampring
