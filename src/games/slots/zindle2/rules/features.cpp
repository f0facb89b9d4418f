#include "games/slots/zindle2/rules/features.h"

#include <algorithm>

namespace zindle2 {

using slot::kRows;

std::optional<Cut> cutOf(int cell, uint8_t type) {
  static constexpr std::pair<int, int> silverWays[] = {{1, 1}, {-1, -1}, {1, -1}, {-1, 1}, {-1, 0}, {1, 0}};
  if (type < SILVER_RD || type > SILVER_R) return {};
  const auto [right, down] = silverWays[type - SILVER_RD];
  const int reel = cell / kRows, offset = right * kRows + down;
  if (reel < 1 || reel >= slot::kReels - 1 || (down != 0 && cell % kRows != 1)) return {};
  return Cut{cell, cell - offset, cell + offset, down != 0};
}

slot::Face withPurple(slot::Face face, const std::vector<uint8_t>& wildData) {
  for (size_t cell = 0; cell < face.size() && cell < wildData.size(); ++cell)
    if (wildData[cell] != 0) face[cell] = kPurple;
  return face;
}

std::vector<int> goldFalls(const slot::Face& face, bool isFreeGame) {
  std::vector<int> cells;
  for (const int cell : cellsOf(face, kGold))
    if (!isAllGold(face, cell / kRows) && (cells.empty() || cells.back() / kRows != cell / kRows))
      cells.push_back(cell);
  if (!isFreeGame && cells.size() < 2) cells.clear();
  return cells;
}

// In the order in which the player sees it: level cuts are done sooner than diagonal ones.
slot::Face changed(const slot::Face& drawn, const std::vector<uint8_t>& wildData, bool isFreeGame) {
  slot::Face face = withPurple(drawn, wildData);
  std::ranges::replace(face, kPurple, kSilver);
  for (const bool isDiagonal : {false, true}) {
    for (size_t cell = 0; cell < wildData.size(); ++cell) {
      const std::optional<Cut> cut = cutOf(int(cell), wildData[cell]);
      if (!cut || cut->isDiagonal != isDiagonal) continue;
      face[size_t(cut->gold)] = kGold;
      face[size_t(cut->silver)] = kSilver;
    }
  }
  for (const int cell : cellsOf(drawn, kGold)) face[size_t(cell)] = kGold;
  for (const int cell : goldFalls(face, isFreeGame)) std::fill_n(face.begin() + cell / kRows * kRows, kRows, kGold);
  return face;
}

}  // namespace zindle2
