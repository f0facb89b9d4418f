#include "games/fish/brindor2/weapons/drill.h"

#include <gtest/gtest.h>

namespace BD2 {
namespace {

// As the server is told: how many walls are left after each.
std::vector<int32_t> countdown(int32_t walls) {
  DrillWalls drill(walls);
  std::vector<int32_t> told;
  while (const auto hit = drill.next()) told.push_back(hit->wallsLeft);
  return told;
}

TEST(Drill, CountsItsWallsDownAndSaysOneTwice) {
  EXPECT_EQ(countdown(10), (std::vector<int32_t>{9, 8, 7, 6, 5, 5, 4, 3, 2, 1, 0}));
  EXPECT_EQ(countdown(3), (std::vector<int32_t>{2, 1, 0}));
}

TEST(Drill, ExplodesAtTheLastWall) {
  DrillWalls drill(6);
  EXPECT_TRUE(drill.drills());
  EXPECT_EQ(drill.next()->phase, DRILL_GOING_EXPLO);
  EXPECT_FALSE(drill.drills());
  for (int wall = 0; wall < 5; ++wall) EXPECT_EQ(drill.next()->phase, DRILL_GOING_EXPLO);
  EXPECT_EQ(drill.next()->phase, DRILL_EXPLO);
  EXPECT_FALSE(drill.next());
}

}  // namespace
}  // namespace BD2
