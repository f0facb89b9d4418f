/*
 * Orders a prize's lamps for showing and works out the next value of the rolling bonus, without
 * keeping any state.
 */
#include "games/arcade/plovett/rules/rules.h"

#include "games/arcade/common/lamp_ring/rules/bonus_roll.h"

namespace plovett {

void ChangePrizeSort(lamp_ring::PrizeInfo& prize) {
  constexpr int kFirstOfTheTop = 20;
  if (prize.m_cPrizeType >= lamp_ring::MAIN_PRIZE_LAST_1 && prize.m_cPrizeType <= lamp_ring::MAIN_PRIZE_LAST_3) return;
  std::ranges::reverse(prize.m_vecPrizeItemList);
  // Stable, so each group keeps its reversed order.
  std::ranges::stable_partition(prize.m_vecPrizeItemList,
                                [](const auto& item) { return item.m_cPrizePosition >= kFirstOfTheTop; });
}

int64_t nextBonusRoll(int64_t shown, int64_t bonus) {
  const auto r = float(shown);
  // Small values leap and large ones shrink, so the number keeps jumping: 5000 becomes 59500, then
  // 595000 below.
  const float moved = r > 20000 ? r * 0.8f + r * 0.01f : r > 10000 ? r * 1.2f + r * -0.01f : r * 12 + r * -0.1f;
  const int64_t rounded = int64_t(moved * 10 / 100) * 100;
  const std::optional<int64_t> respelled = lamp_ring::respelled(rounded, bonus);
  return respelled ? *respelled * 10 / 100 * 100 : rounded;
}

}  // namespace plovett
