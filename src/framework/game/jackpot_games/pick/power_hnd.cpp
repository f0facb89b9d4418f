/*
 * Sets the filling's height at once or by a tween, whose end point keeps the last height asked
 * for, so that clear() can jump there.
 */
#include "framework/game/jackpot_games/pick/power_hnd.h"

#include "framework/game/jackpot_games/common/jackpot_game.h"

REGISTER_COMPONENT(QMR_PowerHnd)

void QMR_PowerHnd::setPowerPos(float Goal) {
  m_twPos->setEnabled(false);
  m_twPos->to.y = m_pnlPowerAni->clipOffset.y = Goal;
  m_twPos->object().setPos(m_twPos->to);
}

void QMR_PowerHnd::setPowerTo(float Goal) {
  if (m_twPos->to.y == Goal || m_twPos->enabled()) return;
  m_twPos->from = m_twPos->object().pos();
  m_twPos->to.y = Goal;
  jackpot::replay(*m_twPos);
}
