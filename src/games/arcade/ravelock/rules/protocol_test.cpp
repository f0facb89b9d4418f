/*
 * Tests the rules that need no server and no scene: spreading limits over the bet ids, the
 * starting places of the foods, and the reading of a drawn shark.
 */
#include "games/arcade/ravelock/rules/protocol.h"

#include <gtest/gtest.h>

#include "engine/engine.h"

namespace ravelock {
namespace {

TEST(RavelockRules, GivesEachBetTheLimitsOfItsKind) {
  ThemeInfo theme{.mVecMinBet = {10, 20, 30}, .mVecMaxBet = {500, 600, 700}};
  theme.AdjustVecMinMaxBet();
  EXPECT_EQ(theme.mVecMinBet, (Numbers{10, 10, 10, 10, 10, 10, 10, 10, 20, 20, 30, 30, 30}));
  EXPECT_EQ(theme.mVecMaxBet.back(), 700u);
  EXPECT_TRUE(theme.GetInfoString().ends_with("700, 700, \n=========================")) << theme.GetInfoString();
  // Only the upper limits are too short here, so each list has to be checked for itself.
  ThemeInfo without{.mVecMinBet = {10, 20, 30}, .mVecMaxBet = {500}};
  EXPECT_THROW(without.AdjustVecMinMaxBet(), Error);
}

TEST(RavelockRules, FoodsSwimOneBehindTheOther) {
  EXPECT_EQ(startPoint(0, 0, 0, 12), 0);
  // 1790 + 24 = 1814 passes the loop's end at 1800, which leaves 14 frames and so point 1.
  EXPECT_EQ(startPoint(1790, 1, 0, 12), 1);
  EXPECT_EQ(startPoint(100, 2, 7, 12), (100 + 48 + 616) / 12);
}

TEST(RavelockRules, ReadsWhatASharkBrings) {
  for (const auto [shark, item, odds] :
       {std::array{1u, 10u, 15u}, {2u, 11u, 30u}, {3u, 12u, 60u}, {4u, 11u, 30u}, {5u, 12u, 60u}}) {
    const GameDrawing drawn{3, shark, 60, 30, 15, 0};
    EXPECT_EQ(itemOf(shark), item);
    EXPECT_EQ(drawn.oddsOfShark(), odds);
  }
  // The first numbers out of range: sharks end at 5, foods at 7. One is mended, the other refused.
  GameDrawing unknown{3, 6, 60, 30, 15, 0}, noFood{8, 0, 60, 30, 15, 0};
  unknown.check();
  EXPECT_EQ(unknown.mResultShark, RESULT_SHARK_NONE);
  EXPECT_THROW(noFood.check(), Error);
}

}  // namespace
}  // namespace ravelock
