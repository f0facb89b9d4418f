/*
 * Puts the arrow at a height at once, or slides it there in a routine that lights it on the way
 * and hides its hint at the end.
 */
#include "framework/game/jackpot_games/pick/goal_arrow_hnd.h"

#include "framework/game/jackpot_games/common/jackpot_game.h"

REGISTER_COMPONENT(QMR_GoalArrowHnd)

void QMR_GoalArrowHnd::showAlphaArrow() {
  m_twAlphaArrow->object().setActive(true);
  jackpot::replay(*m_twAlphaArrow);
}

void QMR_GoalArrowHnd::setGoalPos(float height) {
  // A slide that is stopped no longer turns off its own light, so that is done here.
  stopAll();
  m_aniGoal->setActive(false);
  m_twPosCntr->setEnabled(false);
  m_twPosCntr->to.y = height;
  m_twPosCntr->object().setPos(m_twPosCntr->to);
}

void QMR_GoalArrowHnd::setGoalTo(float height) {
  if (m_twPosCntr->enabled()) return;
  m_twPosCntr->from = m_twPosCntr->object().pos();
  m_twPosCntr->to.y = height;
  start(move());
}

Routine QMR_GoalArrowHnd::move() {
  m_aniGoal->setActive(true);
  co_await jackpot::replay(*m_twPosCntr);
  m_aniGoal->setActive(false);
  clear();
}
