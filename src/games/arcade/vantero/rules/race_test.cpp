#include "games/arcade/vantero/rules/race.h"

#include <gtest/gtest.h>

namespace vantero {
namespace {

TEST(VanteroRace, EveryDrawnPairArrivesInItsOrderInViewAndNobodyClimbsDown) {
  eng::Random random(7);
  for (size_t round = 0; round < 360; ++round) {
    const size_t first = round % 6, second = round / 6 % 6;
    if (first == second) continue;
    Race race = Race::inOrder(first, second, random);
    int steps = 0;
    for (; !race.isFinished() && steps < 1000; ++steps) {
      const Race before = race;
      race.step();
      for (size_t i = 0; i < climb::kMonkeys; ++i) ASSERT_GT(race.height(i), before.height(i));
    }
    EXPECT_NEAR(steps * 0.02, 11.5, 2);
    EXPECT_GE(race.height(first), Race::FirstMonkey);
    EXPECT_LT(race.height(second), race.height(first));
    for (size_t i = 0; i < climb::kMonkeys; ++i)
      if (i != first && i != second) EXPECT_LT(race.height(i), race.height(second));
    EXPECT_NEAR(race.cameraHeight(), 3505, 45);
  }
}

}  // namespace
}  // namespace vantero
