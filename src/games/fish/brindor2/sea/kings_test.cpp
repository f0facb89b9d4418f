#include "games/fish/brindor2/sea/kings.h"

#include <gtest/gtest.h>

namespace BD2 {
namespace {

// In each quarter of the field, the half of the circle that it may not look into keeps its last angle.
TEST(CrabKing, LooksIntoOneHalfOfTheCircle) {
  constexpr auto facing = &BD2_fishCrabKingHnd::Facing;
  EXPECT_EQ(facing({100, 100}, -30, 0), 330) << "the first angle counts";
  EXPECT_EQ(facing({100, 100}, 200, 50), 20);
  EXPECT_EQ(facing({100, 100}, 120, 50), 50);
  EXPECT_EQ(facing({-100, 100}, 300, 110), 120);
  EXPECT_EQ(facing({-100, 100}, 45, 110), 110);
  EXPECT_EQ(facing({-100, -100}, 45, 190), -135);
  EXPECT_EQ(facing({-100, -100}, 100, 190), 190);
  EXPECT_EQ(facing({100, -100}, 120, 300), -60);
  EXPECT_EQ(facing({100, -100}, 45, 300), 300);
}

}  // namespace
}  // namespace BD2
