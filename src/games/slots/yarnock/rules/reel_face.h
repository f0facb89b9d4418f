#pragma once

#include <vector>

#include "games/slots/common/rules/face.h"

// What a face of Yarnock's reels leads to, as its server and its reels both see it.
namespace yarnock {

// Two wilds in one row, two or more columns apart, join into one that covers all between them.
struct WildBar {
  int row = 0, first = 0, last = 0;  // columns
  int span() const { return last - first + 1; }
  bool operator==(const WildBar&) const = default;
};
std::vector<WildBar> wildBars(const slot::Face& landed);
slot::Face withBars(slot::Face landed);

// Only the four corners show the first cell's symbol, and nothing else is wild: what a fever begins with.
constexpr int kCorners[] = {0, 2, 12, 14};
bool standsInCorners(const slot::Face& landed);

}  // namespace yarnock
