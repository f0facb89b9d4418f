/*
 * Checks the order of lamps for a sorted kind and for one left as drawn, then the rolling bonus.
 */
#include "games/arcade/plovett/rules/rules.h"

#include <gtest/gtest.h>

namespace plovett {

TEST(Plovett, LampsAreSortedButForThoseInARow) {
  const auto sorted = [](int8_t kind) {
    lamp_ring::PrizeInfo prize{.m_cPrizeType = kind};
    for (const int lamp : {0, 23, 22, 21, 11, 10, 9})
      prize.m_vecPrizeItemList.push_back(lamp_ring::PrizeItem::at(lamp, 1));
    ChangePrizeSort(prize);
    std::vector<int> lamps;
    for (const auto& item : prize.m_vecPrizeItemList) lamps.push_back(item.m_cPrizePosition);
    return lamps;
  };
  // Reversing gives 9, 10, 11, 21, 22, 23, 0; then lamps from 20 up move to the front.
  EXPECT_EQ(sorted(lamp_ring::MAIN_PRIZE_ALL_BULL), (std::vector{21, 22, 23, 9, 10, 11, 0}));
  EXPECT_EQ(sorted(lamp_ring::MAIN_PRIZE_LAST_2), (std::vector{0, 23, 22, 21, 11, 10, 9}));
}

TEST(Plovett, TheBonusRollsInHundreds) {
  EXPECT_EQ(nextBonusRoll(5000, 425000), 595000);
  EXPECT_EQ(nextBonusRoll(595000, 425000), 481900);
  // The steps only multiply, so a roll can't leave 0.
  EXPECT_EQ(nextBonusRoll(0, 425000), 0);
}

}  // namespace plovett
