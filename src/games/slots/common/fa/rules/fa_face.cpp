#include "games/slots/common/fa/rules/fa_face.h"

#include <algorithm>

namespace fa {

using slot::kRows;

std::vector<int> cellsOf(const slot::Face& face, uint8_t symbol) {
  std::vector<int> cells;
  for (size_t cell = 0; cell < face.size(); ++cell)
    if (face[cell] == symbol) cells.push_back(int(cell));
  return cells;
}

bool isAllGold(const slot::Face& face, int reel) {
  return std::count(face.begin() + reel * kRows, face.begin() + (reel + 1) * kRows, kGold) == kRows;
}

uint8_t GetAllSameWinSymbolID(const slot::Face& face) {
  const auto found = std::ranges::find_if(face, [](uint8_t s) { return s != kGold && s != kSilver && s != kScatter; });
  return found == face.end() ? kGold : *found;
}

std::vector<int> cellsOfWin(size_t entry, int symbols) {
  std::vector<int> cells;
  for (int reel = 0; reel < slot::kReels; ++reel)
    if (entry < kLines ? reel < symbols : reel >= slot::kReels - symbols)
      cells.push_back(reel * kRows + kLineRows[entry % kLines][reel] - '0');
  return cells;
}

}  // namespace fa
