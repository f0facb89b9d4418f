#include <gtest/gtest.h>

#include "games/slots/common/rules/rows_from_top.h"
#include "games/slots/common/trucks/rules/runs.h"

namespace trucks {
namespace {

constexpr LeastRun kPairs{0, 2, 2, 2, 3, 3, 3, 3, 3, 3, 3, 0}, kSingles{0, 1, 2, 2, 2, 2, 2, 3, 3, 3, 3, 0};

TEST(TruckRules, RunsPayFromBothEnds) {
  const struct {
    LineSymbols line;
    LeastRun least;
    Ends ends;
  } cases[] = {
      {{1, 0, 7, 7, 7}, kPairs, {5, 0}},                                        // two and four make a whole line
      {{4, 4, 4, 4, 0}, kPairs, {4, 0}},                                        // a wild can't end one
      {{1, 1, 7, 1, 1}, kPairs, {2, 2}},    {{0, 4, 4, 4, 7}, kPairs, {0, 0}},  // nor begin one
      {{11, 11, 11, 7, 8}, kPairs, {0, 0}}, {{9, 0, 0, 8, 7}, kPairs, {3, 0}},
      {{1, 7, 8, 9, 1}, kSingles, {1, 1}},  {{7, 7, 8, 6, 6}, kSingles, {0, 2}},
  };
  for (const auto& each : cases) EXPECT_EQ(runsOf(each.line, each.least), each.ends) << int(each.line[0]);
}

TEST(TruckRules, ScattersFollowEachOtherFromAnEnd) {
  const auto ends = [](std::vector<uint8_t> middle) {
    std::vector<uint8_t> cells(15, 5);
    std::copy(middle.begin(), middle.end(), cells.begin() + 5);
    return scattersOf(slot::from_top::faceOf(cells));
  };
  EXPECT_EQ(ends({11, 11, 0, 5, 5}), (Ends{3, 0}));
  EXPECT_EQ(ends({11, 5, 5, 11, 11}), (Ends{0, 2}));
  EXPECT_EQ(ends({11, 0, 5, 0, 11}), (Ends{2, 2}));
  EXPECT_EQ(ends({11, 0, 0, 0, 11}), (Ends{5, 0}));
  EXPECT_EQ(ends({0, 11, 11, 11, 0}), (Ends{0, 0}));
  const slot::Face face = slot::from_top::faceOf({11, 5, 5, 5, 5, 5, 0, 5, 5, 5, 5, 5, 5, 0, 5});
  EXPECT_EQ(scatterCells(face, scattersOf(face)), (std::vector{0, 4}));
}

}  // namespace
}  // namespace trucks
