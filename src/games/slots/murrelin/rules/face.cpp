/*
 * Holds Murrelin's odds and works out from a face which pattern it shows and when its cells stop.
 * stopSteps takes its pattern in the form patternIn returns: -1 or an index into kPatterns.
 */
#include "games/slots/murrelin/rules/face.h"

#include <algorithm>

namespace murrelin {

pX01_GameSetting setting() {
  return {.m_vecMainSymbolOdds =
              {{1000, 200, 30}, {500, 100, 20}, {300, 50, 12}, {200, 30, 8}, {100, 20, 5}, {60, 12, 4}, {40, 8, 2}},
          .m_vecAllSameSymbolOdds = {5000, 4000, 3000, 2500, 2000, 1500, 1000},
          .m_vecBonusSymbolOdds = {1, 2, 5, 10, 20},
          .m_vecBonusLevelOdds = {50, 100, 150, 200, 300, 400, 500, 600, 700, 1000}};
}

int patternIn(const slot::Face& face) {
  for (size_t i = 0; i < kPatterns.size(); ++i) {
    const auto isSame = [&](int cell) { return face.at(size_t(cell)) == face.at(size_t(kPatterns[i][0])); };
    if (std::ranges::all_of(kPatterns[i], isSame)) return int(i);
  }
  return -1;
}

std::array<int, slot::kCells> stopSteps(const slot::Face& face, int pattern) {
  constexpr int kFirst = 55, kEach = 8, kOfPattern = 30, kAfterPattern = 75, kSuspense = 30;
  std::array<int, slot::kCells> steps;
  bool hasMore = false;
  for (int cell = 0, next = kAfterPattern; cell < slot::kCells; ++cell) {
    int& wait = steps[size_t(cell)] = kFirst + kEach * cell;
    if (pattern < 0) continue;
    const auto& alike = kPatterns[size_t(pattern)];
    if (std::ranges::count(alike, cell)) {
      wait = kOfPattern;
      continue;
    }
    wait = next;
    // next grows before this cell is compared, so the cells after a sixth stop one gap later,
    // together. With pattern 1 and a match in cell 1, cell 0 stops at 75, cell 1 at 105 and the
    // others outside the pattern at 135.
    if (!hasMore) next += kSuspense;
    hasMore |= face.at(size_t(cell)) == face.at(size_t(alike[0]));
  }
  return steps;
}

}  // namespace murrelin
