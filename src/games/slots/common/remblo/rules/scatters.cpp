#include "games/slots/common/remblo/rules/scatters.h"

#include <algorithm>

namespace remblo {

int levelOf(int32_t base) {
  const auto found = std::ranges::find(kBases, base);
  return found == kBases.end() ? -1 : int(found - kBases.begin());
}

uint8_t formOf(uint8_t symbol, int level) {
  const int tier = symbol - (symbol >= kFirstGolden ? kFirstGolden : kFirstPlain);
  if (tier < 0 || tier >= kTopLevel) return symbol;
  return uint8_t((tier < level ? kFirstGolden : kFirstPlain) + tier);
}

std::vector<int> cellsOf(const Values& values) {
  std::vector<int> cells;
  for (int cell = 0; cell < slot::kCells; ++cell)
    if (entryOf(values, cell) != 0) cells.push_back(cell);
  return cells;
}

bool isFull(const Values& red) { return std::ranges::count(red, 0) == 0; }

Values CombineReel(const Scatters& scatters, int32_t freeType) {
  const auto& [red, green, golden] = scatters;
  Values shown(slot::kCells);
  if (red.empty()) return shown;
  if (green.empty() || golden.empty()) return red;
  if (freeType == NormalFree) return green;
  for (const Values* colour : {&golden, &green, &red})
    for (const int cell : cellsOf(*colour)) shown[size_t(cell)] = entryOf(*colour, cell);
  return shown;
}

std::vector<int> collectOrder(const Scatters& scatters) {
  const auto& [red, green, golden] = scatters;
  std::vector<int> order;
  for (const Values* colour : {&red, &green, &golden}) {
    std::vector<int> cells = cellsOf(*colour);
    if (colour != &green) std::ranges::stable_sort(cells, {}, [colour](int cell) { return entryOf(*colour, cell); });
    order.insert(order.end(), cells.begin(), cells.end());
  }
  return order;
}

std::vector<int32_t> passingValues(int32_t base, bool isExtraBet) {
  constexpr int32_t kRed[] = {8,  8,  8,  8,  8,  8,  8,  8,  18, 18, 18, 18, 18, 18, 18,
                              38, 38, 38, 38, 38, 38, 68, 68, 68, 68, 68, 88, 88, 88, 888};
  constexpr int32_t kPurple[] = {18, 38, 88, 188, 288, 1688};
  constexpr int kRedCount[] = {8, 15, 21, 26, 30}, kPurpleCount[] = {2, 3, 4, 5, 6};
  const int level = levelOf(base) < 0 ? kTopLevel : levelOf(base);
  if (isExtraBet) return {kPurple, kPurple + kPurpleCount[level]};
  return {kRed, kRed + kRedCount[level]};
}

float shareOf(int32_t pool, int32_t percent) { return float(percent) / 100 * float(pool); }

int64_t mostWin(const GameSettings& settings, int32_t lineBet) {
  constexpr int64_t kTimes = 2430, kMore = 500'000;
  if (settings.m_vec_stMainSymbolOdds.empty()) return INT64_MAX;
  int32_t m_iMaxOdds = -1;
  for (const auto& row : settings.m_vec_stMainSymbolOdds) m_iMaxOdds = std::max(m_iMaxOdds, entryOf(row.m_vecOdds, 0));
  return std::clamp<int64_t>(int64_t(lineBet) * m_iMaxOdds, INT32_MIN, INT32_MAX) * kTimes + kMore;
}

}  // namespace remblo
