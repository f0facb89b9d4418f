/*
 * Checks the bets by counting their wins over all 216 throws, and the statistics on a few short
 * histories.
 */
#include "games/table/common/rules/sic_bo.h"

#include <gtest/gtest.h>

#include <map>

namespace table {

using enum SicBoSpot::Kind;
using Numbers = std::vector<int32_t>;

TEST(SicBo, EachBetWinsAsManyOfAllThrowsAsItShould) {
  const SicBoSpots spots = spotsOf(
      {{Big}, {Small}, {Single, 1, 6}, {Match, 1, 6}, {Sum, 4, 17}, {Double, 1, 6}, {Triple, 1, 6}, {AnyTriple}});
  ASSERT_EQ(spots.size(), 50u);
  // In the order of Kind. A single face shows on one die in 75 throws, on two in 15 and on three
  // in 1, paid 1, 2 and 12 times. The 0 for Sum is not read, as `ofSum` holds the counts for 4 to
  // 10.
  const int ofKind[] = {105, 105, 75 + 15 * 2 + 12, 30, 0, 16, 1, 6}, ofSum[] = {3, 6, 10, 15, 21, 25, 27};
  for (const SicBoSpot& spot : spots) {
    int hits = 0;
    for (int i = 0; i < 216; ++i) hits += spot.hits(Roll(numberOf({i / 36 + 1, i / 6 % 6 + 1, i % 6 + 1})));
    // Sums mirror each other around 10.5: 17 becomes 21 - 17 = 4 and so shares its 3 throws.
    EXPECT_EQ(hits, spot.kind == Sum ? ofSum[std::min(spot.a, 21 - spot.a) - 4] : ofKind[spot.kind]) << spot.name();
  }
}

TEST(SicBo, StatisticsKeepTheOrderOfEqualSums) {
  const SicBoStatistics two({456, 123});
  EXPECT_EQ(two.m_vecRollCount, (Numbers{50, 0, 50}));
  EXPECT_EQ(two.m_vecColdNumber, (Numbers{15, 1, 6, 1}));
  EXPECT_EQ(two.m_vecHotNumber, (Numbers{15, 1, 6, 1}));
  EXPECT_EQ(SicBoStatistics({111, 222, 666, 123}, 1).m_vecHotNumber, (Numbers{6, 2}));
  // Each face shows on 3 of 9 dice, and 300 / 9 is cut to 33.
  EXPECT_EQ(SicBoStatistics({111, 222, 666}).m_vecDiceCount, (Numbers{33, 33, 0, 0, 0, 33}));
  EXPECT_EQ(SicBoStatistics().m_vecRollCount, (Numbers{0, 0, 0}));
}

}  // namespace table
