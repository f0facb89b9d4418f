#pragma once

#include "games/table/pellarine/rules/protocol.h"

namespace pellarine {

// What unlocks an avatar, and the frame that it wears.
struct Avatar {
  enum Counter { Nothing, TotalBet, WeekWin, Third, Second, First, Placings, Fish, Shrimp, Gourd, Coin, Crab, Rooster };
  enum Frame { Grey, Green, Blue, Purple, Yellow };
  Counter counter;
  int32_t target;
  Frame frame;

  int64_t progress(const Pellarine_Achievement& done) const {
    const auto placed = [&](int place) { return int64_t(table::entryOf(done.m_vecHisRanking, place)); };
    if (counter >= Fish) return table::entryOf(done.m_vecBetFieldWinTimes, counter - Fish);
    if (counter == Placings) return placed(0) + placed(1) + placed(2);
    if (counter >= Third) return placed(First - counter);
    return counter == TotalBet ? done.m_iTotalBet : counter == WeekWin ? done.m_iThisWeekTotalWin : 0;
  }
};

// By id. Each series has a frame better for each higher target.
inline const std::vector<Avatar>& avatars() {
  static const std::vector<Avatar> all = [] {
    using enum Avatar::Counter;
    using enum Avatar::Frame;
    std::vector<Avatar> list;
    const auto series = [&list](Avatar::Counter counter, int frame, std::initializer_list<int32_t> targets) {
      for (const int32_t target : targets) list.push_back({counter, target, Avatar::Frame(frame++)});
    };
    series(Nothing, Grey, {0});
    series(TotalBet, Purple, {10'000'000, 100'000'000});
    series(WeekWin, Green, {3000, 10000, 50000, 100000});
    series(Third, Grey, {1, 10, 50});
    series(Second, Green, {1, 10, 50});
    series(First, Blue, {1, 10, 50});
    series(Placings, Grey, {5, 20, 50, 100});
    for (const auto symbol : {Fish, Shrimp, Crab, Rooster, Coin, Gourd}) series(symbol, Green, {20, 200, 1000, 5000});
    return list;
  }();
  return all;
}

}  // namespace pellarine
