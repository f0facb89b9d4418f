#include "games/slots/common/rules/bets.h"

#include <algorithm>

namespace slot {

int32_t defaultBet(const std::vector<int32_t>& levels, int32_t lines, int32_t jackpotMode, int32_t recovered,
                   int32_t usual) {
  if (levels.empty()) return 0;
  if (recovered != 0 && std::ranges::count(levels, recovered)) return recovered;
  size_t index = 0;
  for (size_t i = 0; i < levels.size(); ++i)
    if (int64_t(levels[i]) * lines <= usual) index = jackpotMode == kWheelJackpotMode ? i + 1 : i;
  return levels[std::min(index, levels.size() - 1)];
}

int tierOf(float rate, const std::vector<float>& thresholds) {
  return int(std::ranges::count_if(thresholds, [rate](float from) { return rate >= from; })) - 1;
}

Gate gateOf(int64_t credits, int32_t minBalance, int32_t maxBalance) {
  if (credits < minBalance) return Gate::Below;
  return maxBalance >= 1 && credits >= maxBalance ? Gate::Above : Gate::Open;
}

}  // namespace slot
