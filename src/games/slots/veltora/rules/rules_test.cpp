/*
 * Checks the symbol mapping and the change of elements directly, without a scene.
 */
#include <gtest/gtest.h>

#include "games/slots/veltora/rules/listen.h"

using namespace veltora;

TEST(Veltora, ReelsHaveElementsOfTheirOwn) {
  EXPECT_EQ(symbolOf(9, 0), Earth);
  // Cell 14 lies in the last column, 14 / 3 = 4.
  EXPECT_EQ(symbolOf(9, 14), Earth + 4);
  EXPECT_EQ(symbolOf(10, 7), Wild);
  for (const int32_t none : {0, 11, -1}) EXPECT_EQ(symbolOf(none, 0), 0);
}

TEST(Veltora, AnElementBecomesWhatTheOthersNeed) {
  // The last two cases stay as they are: no symbol makes three of a peach and a seven, and the
  // other has no element to change.
  const struct {
    ListenFace before, after;
    int32_t combination;
  } cases[] = {{{Token1, Token2, Token1}, {Token1, Token2, Token1}, 0},
               {{Peach, Peach, Peach}, {Peach, Peach, Peach}, 1},
               {{Token3, Element, Token3}, {Token3, Token3, Token3}, 4},
               {{Seven1, Element, Seven3}, {Seven1, Seven1, Seven3}, 5},
               {{Element, Element, Seven3}, {Seven3, Seven3, Seven3}, 8},
               {{God1, God1, Element}, {God1, God1, God1}, 9},
               {{Peach, Element, Seven2}, {Peach, Element, Seven2}, -1},
               {{Peach, God2, God2}, {Peach, God2, God2}, -1}};
  for (const auto& each : cases) {
    EXPECT_EQ(changed(each.before), each.after) << testing::PrintToString(each.before);
    // Ranks the expected face, not the result of changed, so the two functions are checked apart.
    EXPECT_EQ(combinationOf(each.after), each.combination) << testing::PrintToString(each.after);
  }
}
