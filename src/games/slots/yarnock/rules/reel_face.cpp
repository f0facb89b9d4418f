/*
 * Finds in a landed face the wilds that join into bars and the corners that begin a fever. Cells
 * count down each column in turn, so a cell is column * kRows + row.
 */
#include "games/slots/yarnock/rules/reel_face.h"

#include <algorithm>

#include "games/slots/yarnock/rules/records.h"

namespace yarnock {

using enum YrnK_Protocol::SymbolNum;

std::vector<WildBar> wildBars(const slot::Face& landed) {
  std::vector<WildBar> bars;
  for (int row = 0; row < slot::kRows; ++row) {
    // These limits give a row without wilds a negative width, so it makes no bar.
    WildBar bar{row, slot::kReels, -1};
    for (int column = 0; column < slot::kReels; ++column) {
      if (landed.at(size_t(column * slot::kRows + row)) != Wild) continue;
      bar.first = std::min(bar.first, column);
      bar.last = column;
    }
    // Wilds in columns 2 and 3 differ by 1 and stay single; 1 and 3 make a bar.
    if (bar.last - bar.first >= 2) bars.push_back(bar);
  }
  return bars;
}

slot::Face withBars(slot::Face landed) {
  for (const WildBar& bar : wildBars(landed))
    for (int column = bar.first; column <= bar.last; ++column) landed[size_t(column * slot::kRows + bar.row)] = Wild;
  return landed;
}

bool standsInCorners(const slot::Face& landed) {
  for (int cell = 1; cell < slot::kCells; ++cell) {
    const uint8_t symbol = landed.at(size_t(cell));
    const bool isSame = symbol == landed[0];
    if (std::ranges::count(kCorners, cell) ? !isSame : isSame || symbol == Wild) return false;
  }
  return true;
}

}  // namespace yarnock
