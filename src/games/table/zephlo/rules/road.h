#pragma once

#include <cstdint>
#include <ranges>

#include "games/table/common/rules/dice.h"

namespace zephlo {

enum Mark { kEmpty, kBig, kSmall, kTriple };

// The road of a history that has its newest throw first: columns of six cells, one after the other. A streak runs down,
// and turns to the right at the foot or above another one.
inline std::vector<Mark> roadOf(const std::vector<int32_t>& history) {
  constexpr int kRows = 6;
  std::vector<Mark> cells;
  int start = -kRows, last = start, depth = kRows;
  Mark prev = kEmpty;
  const auto grow = [&] { cells.resize(cells.size() + kRows); };
  for (const int32_t dice : history | std::views::reverse) {
    const Mark mark = std::array{kSmall, kTriple, kBig, prev}[table::Roll(dice).kind()];
    if (mark == kEmpty) continue;
    if (mark == prev) {
      last += last + 1 - start < depth ? 1 : kRows;
    } else if (start + kRows >= std::ssize(cells)) {
      last = start += kRows, depth = kRows;
    } else if (depth == 1) {
      grow();
      start = last += kRows, depth = kRows;
    } else {
      last = start += kRows;
      for (depth = 1; depth < kRows && cells[size_t(start + depth)] == kEmpty;) ++depth;
    }
    if (last >= std::ssize(cells)) grow();
    cells[size_t(last)] = prev = mark;
  }
  return cells;
}

}  // namespace zephlo
