/*
 * Pins the steps at which cells stop, with and without a pattern, on faces where symbol 7 stands
 * out from columns filled with 1 to 5.
 */
#include <gtest/gtest.h>

#include "games/slots/murrelin/rules/face.h"

using namespace murrelin;

// A face of five even columns, with a symbol in some cells.
static slot::Face faceWith(uint8_t symbol, std::initializer_list<int> cells) {
  slot::Face face(slot::kCells);
  for (size_t cell = 0; cell < face.size(); ++cell) face[cell] = uint8_t(1 + cell / slot::kRows);
  for (const int cell : cells) face[size_t(cell)] = symbol;
  return face;
}

TEST(Murrelin, CellsWithoutAPatternStopOneAfterTheOther) {
  // Cell 8 is lacking, so the first X is not complete.
  const slot::Face face = faceWith(7, {0, 2, 4, 6});
  EXPECT_EQ(patternIn(face), -1);
  const auto steps = stopSteps(face, -1);
  for (int cell = 0; cell < slot::kCells; ++cell) EXPECT_EQ(steps[size_t(cell)], 55 + 8 * cell);
}

TEST(Murrelin, APatternKeepsThePlayerWaitingUntilASixthShows) {
  const slot::Face fever = faceWith(7, {3, 5, 7, 9, 11});
  ASSERT_EQ(patternIn(fever), 1);
  EXPECT_EQ(stopSteps(fever, 1), (std::array{75, 105, 135, 30, 165, 30, 195, 30, 225, 30, 255, 30, 285, 315, 345}));
  // Cell 1 shows the sixth 7 at step 105, and the cells after it outside the pattern stop together
  // at 135.
  const slot::Face none = faceWith(7, {1, 3, 5, 7, 9, 11});
  EXPECT_EQ(stopSteps(none, 1), (std::array{75, 105, 135, 30, 135, 30, 135, 30, 135, 30, 135, 30, 135, 135, 135}));
}
