#include "games/slots/dunmoss/rules/grid.h"

#include <algorithm>
#include <numeric>
#include <set>

#include "engine/core/number.h"

namespace Dunmoss {

int rowOf(uint8_t symbol, int length) {
  if (symbol == MIXED_SEVENS) return 2;
  if (symbol == CHERRY) return length == 1 ? 10 : 9;
  return symbol < BAR ? symbol : symbol + 1;
}

std::vector<int> cellsOf(uint8_t symbol, const Face& face) {
  std::vector<int> cells;
  for (int cell = 0; cell < int(face.size()); ++cell)
    if (face[size_t(cell)] == symbol) cells.push_back(cell);
  return cells;
}

std::vector<int> cellsOf(const pX47_LineInfo& win) {
  const auto& line = kLineCells.at(win.m_cLineIndex);
  return {line.begin(), line.begin() + std::min<int>(win.m_cLineSymbolNum, int(line.size()))};
}

std::vector<int> cellsOf(const pX47_AnypayInfo& win) { return cellsOf(1, win.m_vecWinPos); }

std::vector<int> burningCells(const Face& face) {
  static const std::vector<int> kBurns[kCells] = {
      {0, 1, 3, 4}, {0, 1, 2, 4}, {1, 2, 4, 5}, {0, 3, 4, 6}, {0, 1, 2, 3, 4, 5, 6, 7, 8},
      {2, 4, 5, 8}, {3, 4, 6, 7}, {4, 6, 7, 8}, {4, 5, 7, 8}};
  std::set<int> burning;
  for (const int cell : cellsOf(FEATURE, face)) burning.insert(kBurns[cell].begin(), kBurns[cell].end());
  return {burning.begin(), burning.end()};
}

bool CheckIsNineDifferenceHint(const Face& face) {
  std::set<uint8_t> seen;
  for (int cell = 0; cell < int(face.size()); ++cell) {
    const uint8_t symbol = face[size_t(cell)];
    if (cell == kCentre || symbol == FREESPIN || symbol == WILD) continue;
    if (symbol == FEATURE || !seen.insert(symbol).second) return false;
  }
  return true;
}

bool isAllSame(const Face& face) { return std::ranges::adjacent_find(face, std::not_equal_to{}) == face.end(); }

slot::Strip stripOf(int cell, bool isFree) {
  static const std::vector<int> kCentreCounts{17, 14, 30, 20, 22, 38, 30, 33, 70},
      kOuterCounts{15, 11, 11, 78, 94, 120, 10, 115, 145, 0, 1}, kFreeCounts{10, 10, 74, 20, 20, 85, 120, 120, 141};
  constexpr size_t kStep = 97;  // prime to both lengths, so that equal symbols lie apart
  slot::Strip sorted;
  const std::vector<int>& counts = isFree ? kFreeCounts : cell == kCentre ? kCentreCounts : kOuterCounts;
  for (size_t symbol = 0; symbol < counts.size(); ++symbol)
    sorted.insert(sorted.end(), size_t(counts[symbol]), uint8_t(symbol));
  slot::Strip strip(sorted.size());
  for (size_t i = 0; i < strip.size(); ++i) strip[i] = sorted[i * kStep % sorted.size()];
  return strip;
}

WheelStop ComputeStopIndex(const std::array<int32_t, kFields>& face, int32_t value) {
  std::vector<int> fields;
  for (int field = 0; field < kFields; ++field)
    if (face[size_t(field)] == value) fields.push_back(field);
  if (fields.empty()) throw eng::Error("the wheel has no field for " + std::to_string(value));
  eng::Random& chance = eng::Random::global();
  const int place = chance.range(0, 3), sector = 3 * fields[size_t(chance.range(0, int32_t(fields.size())))] + place;
  return {sector, place == 0 ? 4.f : place == 2 ? -2.f : 0.f, place == 2};
}

}  // namespace Dunmoss
