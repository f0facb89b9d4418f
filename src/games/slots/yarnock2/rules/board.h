#pragma once

#include <algorithm>
#include <array>
#include <numeric>

#include "engine/core/ref.h"
#include "games/slots/yarnock2/rules/records.h"

namespace YK2 {

constexpr int kKinds = 4;
constexpr int kRoom = 15;  // for enemies on the board; one more pushes the hero off

// A number for each kind of enemy. Kinds count as they stand on the board, from the left: the bull is 0, the demon 3.
// The server's lists run the other way.
struct Kinds : std::array<int32_t, kKinds> {
  static Kinds ofServer(const std::vector<int32_t>& list) {  // throws unless it has four, and none below 0
    if (list.size() != kKinds || std::ranges::min(list) < 0) throw eng::Error("a list of enemies is wrong");
    return {{list[3], list[2], list[1], list[0]}};
  }
  std::vector<int32_t> forServer() const { return {rbegin(), rend()}; }

  int64_t sum() const { return std::accumulate(begin(), end(), int64_t(0)); }
  int firstSlot(int kind) const { return std::accumulate(begin(), begin() + kind, 0); }
  int nearest() const {  // to the hero; -1: nobody is there
    int kind = kKinds - 1;
    while (kind >= 0 && at(size_t(kind)) == 0) --kind;
    return kind;
  }
};

constexpr Kinds kOpeningBoard{{1, 1, 1, 1}};
constexpr uint8_t symbolOfKind(int kind) { return uint8_t(YK2_Protocol::CowEvil - kind); }

inline int32_t groupOdds(const YK2_SymbolOdds& row, int count) {  // a group beyond the row has its last entry
  return row.m_vecOdds.empty() || count < 1 ? 0 : row.m_vecOdds[std::min(size_t(count), row.m_vecOdds.size()) - 1];
}

}  // namespace YK2
