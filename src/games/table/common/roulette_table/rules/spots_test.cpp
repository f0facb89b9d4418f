/*
 * Checks the spot rules from three sides: the numbers that chosen spots cover and the spots that
 * chosen numbers win, the payout of every spot on every number, and bet lists that have to be
 * refused.
 */
#include "games/table/common/roulette_table/rules/spots.h"

#include <gtest/gtest.h>

namespace roulette_table {

TEST(RouletteSpots, CoverTheirNumbers) {
  // Many cases stand at the first or last id of a range, where a formula that is off by one shows;
  // 157 is the first id past the table.
  const std::pair<int, Numbers> cases[] = {
      {36, {36}},          {39, {0, 3}},
      {40, {1, 4}},        {72, {33, 36}},
      {73, {1, 2}},        {96, {35, 36}},
      {108, {34, 35, 36}}, {109, {0, 1, 2}},
      {110, {0, 2, 3}},    {127, {25, 26, 28, 29}},
      {133, {0, 1, 2, 3}}, {144, {31, 32, 33, 34, 35, 36}},
      {157, {}},           {156, {2, 4, 6, 8, 10, 11, 13, 15, 17, 20, 22, 24, 26, 28, 29, 31, 33, 35}}};
  for (const auto& [spot, numbers] : cases) EXPECT_EQ(getRelativeBtnID(spot), numbers) << spot;

  const auto winners = [](int number) {
    Numbers spots;
    for (int spot = 0; spot < MAX_BET_BTN_NUM; ++spot)
      if (covers(spot, number)) spots.push_back(spot);
    return spots;
  };
  EXPECT_EQ(winners(0), (Numbers{0, 37, 38, 39, 109, 110, 133}));
  EXPECT_EQ(winners(17), (Numbers{17, 53, 56, 83, 84, 102, 119, 120, 121, 122, 138, 139, 146, 149, 151, 153, 156}));
  EXPECT_EQ(checkCondition(19), (Numbers{0, 4, 7, 8, 10}));
  EXPECT_EQ(checkCondition(0), Numbers{});
}

TEST(RouletteSpots, PayTheOddsOfTheirKind) {
  const int odds[] = {35, 17, 11, 8, 5, 2, 1};
  for (int spot = 0; spot < MAX_BET_BTN_NUM; ++spot) {
    // With 100 on the spot for each of the 37 numbers in turn, stakes and wins together return
    // 3600 whatever the kind: 1 × 3600 for a single number, 18 × 200 for a colour.
    int64_t backOfAll = 0;
    for (int number = 0; number < NUM_NUMBER_COUNT; ++number) {
      if (!covers(spot, number)) continue;
      EXPECT_EQ(winOf(spot, 100, number), 100 * odds[kindOf(spot)]) << spot;
      backOfAll += 100 + winOf(spot, 100, number);
    }
    EXPECT_EQ(backOfAll, 3600) << spot;
  }
}

TEST(RouletteSpots, ListsThatMakeNoSenseGiveNoTable) {
  using Lists = BetLists<int32_t>;
  EXPECT_EQ((Lists{{156, 3}, {50, 20}}.table().at(156)), 50);
  // In turn: an id past the last spot, a negative id, lists of unequal length, and a negative
  // stake beside a good one.
  for (const Lists& bad : {Lists{{157}, {50}}, Lists{{-1}, {50}}, Lists{{1, 2}, {50}}, Lists{{1, 2}, {90, -40}}})
    EXPECT_TRUE(bad.table().empty());
}

}  // namespace roulette_table
