/*
 * Checks the drill's wall count and its turning without a scene: DrillWalls is driven by hand, and
 * TurnAt() is static.
 */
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
  // Ten walls give eleven reports, as five comes twice, while three walls never reach that step.
  EXPECT_EQ(countdown(10), (std::vector<int32_t>{9, 8, 7, 6, 5, 5, 4, 3, 2, 1, 0}));
  EXPECT_EQ(countdown(3), (std::vector<int32_t>{2, 1, 0}));
}

TEST(Drill, ExplodesAtTheLastWall) {
  DrillWalls drill(6);
  EXPECT_TRUE(drill.drills());
  EXPECT_EQ(drill.next()->phase, DRILL_GOING_EXPLO);
  EXPECT_FALSE(drill.drills());
  // These five are 5, 4, 3, 2 and 1 walls left; the 5 has been told once before the loop.
  for (int wall = 0; wall < 5; ++wall) EXPECT_EQ(drill.next()->phase, DRILL_GOING_EXPLO);
  EXPECT_EQ(drill.next()->phase, DRILL_EXPLO);
  EXPECT_FALSE(drill.next());
}

TEST(Drill, TurnsByTheEdgeThatItHasHit) {
  constexpr Vec2 kEdges{568, 320};
  const struct {
    Vec2 at;
    float heading;
    int32_t turn;
  } kCases[] = {{{-568, 0}, -60, 60}, {{-568, 0}, 120, 60}, {{568, 0}, 60, -60},  {{568, 0}, -120, -60},
                {{0, 320}, 135, -45}, {{0, 320}, 0, 0},     {{0, -320}, -45, 45}, {{-568, -320}, -30, 60}};
  // The last case is a corner, where the bottom edge decides: -30 + 90 = 60.
  for (const auto& c : kCases) EXPECT_EQ(BD2_Bullet_Drill::TurnAt(c.at, kEdges, c.heading), c.turn) << c.heading;
}

}  // namespace
}  // namespace BD2
