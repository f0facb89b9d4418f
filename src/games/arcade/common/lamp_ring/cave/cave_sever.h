#pragma once

#include "games/arcade/common/lamp_ring/rules/local_sever.h"

namespace lamp_ring {

// The local server of the rings with doors: each round draws the same two lamps in a row.
class CaveSever : public LocalSever {
 public:
  explicit CaveSever(const Traits& traits) : LocalSever(traits, {.bettingTime = 3, .stop = 4, .draw = 6}) {
    m_iLocalMoney = 10000;
  }

 protected:
  PrizeInfo draw() override {
    PrizeInfo prize = normalPrize(8);
    prize.m_vecPrizeItemList.push_back(normalPrize(7).m_vecPrizeItemList[0]);
    prize.m_cPrizeType = MAIN_PRIZE_LAST_1;
    prize.m_cFight = ENEMY_SPIDER;
    return prize;
  }
};

}  // namespace lamp_ring
