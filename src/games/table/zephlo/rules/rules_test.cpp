#include <gtest/gtest.h>

#include "games/table/zephlo/rules/protocol.h"
#include "games/table/zephlo/rules/road.h"

namespace zephlo {

TEST(ZephloRoad, AStreakTurnsAtTheFootAndTheNextStopsAboveIt) {
  std::vector<int32_t> history(6, 123);
  history.insert(history.end(), 7, 222);
  history.insert(history.end(), {124, 456, 456});
  std::string drawn;
  for (const Mark mark : roadOf(history)) drawn += ".BST"[mark];
  EXPECT_EQ(drawn,
            "BB...."
            "S....."
            "TTTTTT"
            "SSSSST"
            "....S.");
}

TEST(ZephloLimits, EachAreaHasItsClass) {
  std::vector<int> classes, expected{0, 6, 6, 6, 7, 6, 6, 6, 0, 14, 13, 12, 11, 10, 9, 8, 8, 9, 10, 11, 12, 13, 14};
  for (const auto [count, kind] : {std::pair{15, 4}, {6, 5}, {6, 1}})
    expected.insert(expected.end(), size_t(count), kind);
  for (int area = 0; area < 50; ++area) classes.push_back(ZephloProtocol::limitClassOf(area));
  EXPECT_EQ(classes, expected);
}

}  // namespace zephlo
