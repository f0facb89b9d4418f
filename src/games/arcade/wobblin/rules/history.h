#pragma once

#include "games/arcade/wobblin/rules/records.h"

namespace wobblin {

// The results of the last rounds: as they are, and as they were before the newest one came.
struct PrizeHistory {
  static constexpr size_t HISTORY_LEN = 9;

  HistoryList now, before;
  bool beShift = false;  // the strip was full: the oldest one drops out

  void take(HistoryList list) {
    std::erase_if(list, [](const auto& round) { return !round.canBeShown(); });
    if (list.size() > HISTORY_LEN) list.erase(list.begin(), list.end() - HISTORY_LEN);
    for (auto& round : list) round.m_luckSeatPos = seatOf(round.m_luckSeatPos);
    beShift = !now.empty() && now.size() == list.size();
    before = now.empty() ? list : now;
    if (now.empty() && !before.empty()) before.pop_back();
    now = std::move(list);
  }
};

}  // namespace wobblin
