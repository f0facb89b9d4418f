/*
 * Sets a table's limits by its least chip, throws the ball, pays a spot and sums up past draws. It
 * keeps no state of its own: the draws come from the caller, and the common rules say what a spot
 * covers and wins.
 */
#include "wheel.h"

#include <algorithm>
#include <charconv>

namespace backend::roulette_table {

using namespace ::roulette_table;

RoomSetting roomOf(int32_t leastChip, std::string betLevel) {
  RoomSetting room{0, 0, leastChip, 10'000 * leastChip, 10, Numbers(kKinds, leastChip), {}, std::move(betLevel)};
  // With a least chip of 10 that is 2,000 for a single number and 36,000 for eighteen.
  for (const int numbers : {1, 2, 3, 4, 6, 12, 18}) room.m_vecMaxBet.push_back(200 * leastChip * numbers);
  return room;
}

Limits limitsOf(const RoomSetting& room) {
  return {.minBet = room.m_iMinBet,
          .maxBet = room.m_iMaxBet,
          .minGate = room.m_iMinGate,
          .maxGate = room.m_iMaxGate,
          .isMoney = true};
}

Draw throwBall(Chance& chance, std::string_view wish) {
  int32_t number = wish == "zero" ? 0 : roll(chance, NUM_NUMBER_COUNT);
  // Where the wish doesn't begin with a number, from_chars() changes nothing, so zero or the
  // rolled number stands.
  std::from_chars(wish.data(), wish.data() + wish.size(), number);
  return {number, between(chance, 0, 5), between(chance, 2000, 5000)};
}

int64_t paidFor(int spot, int64_t bet, int number) { return covers(spot, number) ? bet + winOf(spot, bet, number) : 0; }

Statistics::Statistics(const std::deque<Draw>& draws) : counts(1 + NUM_CONDITION_COUNT) {
  constexpr size_t kLast = 20, kNamed = 6;
  Numbers times(NUM_NUMBER_COUNT), byTimes(NUM_NUMBER_COUNT);
  for (const Draw& draw : draws) {
    if (last.size() < kLast) last.push_back(draw.m_iBallNum);
    ++times[draw.m_iBallNum];
  }
  counts[0] = times[0];
  for (int area = 0; area < NUM_CONDITION_COUNT; ++area)
    for (const int number : getRelativeBtnID(kFirstOutside + area)) counts[1 + area] += times[number];

  std::iota(byTimes.begin(), byTimes.end(), 0);
  // Stable, so of equals the lower number comes first; cold reads from the back and names the
  // higher one first.
  std::ranges::stable_sort(byTimes, std::greater(), [&](int number) { return times[number]; });
  const auto name = [&](Numbers& list, int number) {
    // 3 times in 50 draws gives 600. Without draws the divisor is 1 and the rates are 0.
    list.insert(list.end(), {number, times[number] * 10'000 / std::max(int(draws.size()), 1)});
  };
  for (size_t i = 0; i < kNamed; ++i) name(hot, byTimes[i]), name(cold, byTimes[byTimes.size() - 1 - i]);
}

}  // namespace backend::roulette_table
