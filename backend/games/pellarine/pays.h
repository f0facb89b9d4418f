#pragma once

#include "games/table/common/rules/dice.h"
#include "games/table/pellarine/rules/protocol.h"

namespace backend::pellarine {

inline const std::vector<int32_t> odds{26, 1, 2, 3, 5, 7};  // by EM_BET_ODDS
constexpr int kFaceOfSingle[] = {3, 5, 1, 6, 2, 4};         // from BET_ID_HULU on

// To 1; 0: the area loses. When all win, each area wins its lowest odds.
inline int32_t oddsWon(int area, const std::vector<int>& faces, bool allWin) {
  using enum PellarineProtocol::EM_BET_ODDS;
  const auto count = [&](int single) { return int(std::ranges::count(faces, kFaceOfSingle[single])); };
  if (area == PellarineProtocol::BET_ID_TRIPLE_ALL)
    return allWin || std::ranges::any_of(faces, [&](int face) { return std::ranges::count(faces, face) >= 3; })
               ? odds[BET_ODDS_TRIPLE]
               : 0;
  if (area <= PellarineProtocol::BET_ID_MONEY) {
    const int shown = allWin ? 1 : std::min(count(area - PellarineProtocol::BET_ID_HULU), 3);
    return shown ? odds[size_t(BET_ODDS_SINGLE_1 + shown - 1)] : 0;
  }
  if (allWin) return odds[BET_ODDS_MATCH_1];
  int first = 0, later = area - PellarineProtocol::BET_ID_MATCH_HULU_CRAB;
  for (; later >= 5 - first; ++first) later -= 5 - first;
  const int a = count(first), b = count(first + 1 + later);
  return a && b ? odds[a + b > 2 ? BET_ODDS_MATCH_2 : BET_ODDS_MATCH_1] : 0;
}

}  // namespace backend::pellarine
