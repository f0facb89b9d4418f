/*
 * Rolls a label through a chain of numbers until the bonus, turned into cents, takes their place.
 */
#include "games/arcade/common/lamp_ring/panel/bonus_num_hnd.h"

#include "framework/game/core/ratio_ctrl.h"
#include "games/arcade/common/lamp_ring/rules/bonus_roll.h"

REGISTER_COMPONENT(lamp_ring::BonusNumHnd)

namespace lamp_ring {

void BonusNumHnd::showRandomNum(int32_t bonusCredits, int32_t seed) {
  m_iBonusValue = bonusCredits;
  stopAll();
  start(roll(seed));
}

Routine BonusNumHnd::roll(int64_t number) {
  constexpr double DEF_NUM_CHANGE_TIME = 0.1;
  // Each number follows from the one before and the bonus, so an equal seed and bonus give an
  // equal sequence. The seed itself is shown first, after one wait.
  for (;; number = next(number, m_iBonusValue)) {
    co_await realSeconds(DEF_NUM_CHANGE_TIME);
    m_txtNum->text = text::number(number);
  }
}

int64_t BonusNumHnd::next(int64_t shown, int32_t bonusCredits) const { return nextBonusRoll(shown, bonusCredits); }

void BonusNumHnd::showBonus() {
  stopAll();
  m_txtNum->text = text::number(inCents(m_iBonusValue));
}

}  // namespace lamp_ring
