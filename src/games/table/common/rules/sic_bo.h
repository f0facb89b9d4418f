#pragma once

#include <cstdint>

#include "games/table/common/rules/dice.h"

namespace table {

// One of the fifty bets of a sic bo table.
struct SicBoSpot {
  enum Kind { Big, Small, Single, Match, Sum, Double, Triple, AnyTriple };
  Kind kind = Big;
  int a = 0, b = 0;  // the faces, or the sum

  static constexpr std::array<int, 4> kSingleTimes{0, 1, 2, 12};  // by the dice that show the face

  // How many times it wins its odds; 0: it loses.
  int hits(const Roll& roll) const {
    switch (kind) {
      case Big:
        return roll.kind() == Roll::Big;
      case Small:
        return roll.kind() == Roll::Small;
      case Single:
        return kSingleTimes[size_t(roll.count(a))];
      case Match:
        return roll.count(a) && roll.count(b);
      case Sum:
        return roll.sum() == a;
      case Double:
        return roll.count(a) >= 2;
      case Triple:
        return roll.count(a) == 3;
      default:
        return roll.kind() == Roll::Triple;
    }
  }

  std::string name() const {
    const char* words[] = {"Big", "Small", "Single ", "Pair ", "Total ", "Double ", "Triple ", "Any Triple"};
    return words[kind] + (a ? std::to_string(a) : "") + (b ? "-" + std::to_string(b) : "");
  }
};
using SicBoSpots = std::vector<SicBoSpot>;

// A table's order: of each kind those from `a` to `b`, or all fifteen pairs.
inline SicBoSpots spotsOf(std::initializer_list<SicBoSpot> runs) {
  SicBoSpots spots;
  for (const SicBoSpot& run : runs) {
    for (int a = run.a; a <= run.b; ++a) {
      if (run.kind != SicBoSpot::Match) spots.push_back({run.kind, a});
      for (int b = a + 1; run.kind == SicBoSpot::Match && b <= run.b; ++b) spots.push_back({run.kind, a, b});
    }
  }
  return spots;
}

// What is told of past throws.
struct SicBoStatistics {
  explicit SicBoStatistics(const std::vector<int32_t>& history = {}, size_t groups = 6) {
    std::vector<std::pair<int32_t, int32_t>> sums;  // in the order in which they first occur
    std::array<int32_t, 10> faces{};
    for (const int32_t dice : history) {
      const Roll roll(dice);
      if (roll.kind() != Roll::Impossible) ++m_vecRollCount[roll.kind()];
      const auto seen = std::ranges::find(sums, roll.sum(), &std::pair<int32_t, int32_t>::first);
      ++(seen == sums.end() ? sums.emplace_back(roll.sum(), 0) : *seen).second;
      for (const int face : roll.faces) ++faces[size_t(face) % faces.size()];
    }
    const int32_t rounds = std::max(int32_t(history.size()), 1);
    for (int32_t& count : m_vecRollCount) count = count * 100 / rounds;
    for (size_t face = 1; face <= 6; ++face) m_vecDiceCount.push_back(faces[face] * 100 / (3 * rounds));
    for (const int way : {1, -1}) {
      auto sorted = sums;
      std::ranges::stable_sort(sorted, {}, [way](const auto& group) { return way * group.second; });
      sorted.resize(std::min(sorted.size(), groups));
      auto& list = way > 0 ? m_vecColdNumber : m_vecHotNumber;
      for (const auto& [sum, times] : sorted) list.insert(list.end(), {sum, times});
    }
  }

  std::vector<int32_t> m_vecHotNumber, m_vecColdNumber;  // a sum, how often it came, the next sum...
  std::vector<int32_t> m_vecRollCount{0, 0, 0};          // per cent, by Roll::Kind
  std::vector<int32_t> m_vecDiceCount;                   // per cent, of each face
};

}  // namespace table
