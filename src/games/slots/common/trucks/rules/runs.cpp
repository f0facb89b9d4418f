#include "games/slots/common/trucks/rules/runs.h"

#include <algorithm>

namespace trucks {

using slot::kReels, slot::kRows;

static int runFrom(const LineSymbols& line, const LeastRun& leastRun) {
  const uint8_t first = line[0];
  if (first >= leastRun.size() || leastRun[first] == 0) return 0;
  int length = 1;
  while (length < kReels - 1 && (line[size_t(length)] == first || line[size_t(length)] == Wild)) ++length;
  if (length == kReels - 1 && line.back() == first) ++length;
  return length < leastRun[first] ? 0 : length;
}

Ends runsOf(const LineSymbols& line, const LeastRun& leastRun) {
  LineSymbols back = line;
  std::ranges::reverse(back);
  const Ends ends{runFrom(line, leastRun), runFrom(back, leastRun)};
  return ends.left + ends.right >= kReels ? Ends{kReels, 0} : ends;
}

static bool counts(const slot::Face& face, int cell) {
  const int reel = cell / kRows;
  return face.at(size_t(cell)) == Scatter || (face[size_t(cell)] == Wild && reel > 0 && reel < kReels - 1);
}

Ends scattersOf(const slot::Face& face) {
  const auto chainFrom = [&face](int first, int step) {
    int length = 0;
    for (int reel = first; reel >= 0 && reel < kReels; reel += step, ++length)
      if (!counts(face, reel * kRows) && !counts(face, reel * kRows + 1) && !counts(face, reel * kRows + 2)) break;
    return length < 2 ? 0 : length;
  };
  const int left = chainFrom(0, 1);
  return {left, left == kReels ? 0 : chainFrom(kReels - 1, -1)};
}

std::vector<int> scatterCells(const slot::Face& face, Ends ends) {
  std::vector<int> cells;
  for (int cell = 0; cell < slot::kCells; ++cell)
    if (ends.covers(cell / kRows) && counts(face, cell)) cells.push_back(cell);
  return cells;
}

}  // namespace trucks
