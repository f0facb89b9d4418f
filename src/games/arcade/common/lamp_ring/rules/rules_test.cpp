#include <gtest/gtest.h>

#include "games/arcade/common/lamp_ring/rules/bonus_roll.h"

namespace lamp_ring {
namespace {

TEST(LampRing, TheBonusRollsFromTheSeed) {
  int64_t number = 1234;
  for (const int64_t next : {141, 161, 191, 222, 262}) EXPECT_EQ(number = nextBonusRoll(number, 5000), next);
  EXPECT_EQ(nextBonusRoll(3456, 42500), 4114);
}

}  // namespace
}  // namespace lamp_ring
