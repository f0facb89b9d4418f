#pragma once

#include <cstdint>
#include <vector>

namespace slot {

constexpr int32_t kWheelJackpotMode = 12;

// The line bet that a player begins with: that of the interrupted game if it is one of the levels, else the last level
// whose total is at most `usual`, and one higher where the wheel jackpot is played for. 0 without levels.
int32_t defaultBet(const std::vector<int32_t>& levels, int32_t lines, int32_t jackpotMode, int32_t recovered = 0,
                   int32_t usual = 100);

inline float winRate(int32_t win, int32_t totalBet) { return totalBet > 0 ? float(win) / float(totalBet) : 0; }

// Which of the rising thresholds a rate reaches last; -1: none.
int tierOf(float rate, const std::vector<float>& thresholds);

enum class Gate : uint8_t { Open, Below, Above };
Gate gateOf(int64_t credits, int32_t minBalance, int32_t maxBalance);  // a maximum below 1: there is none

}  // namespace slot
