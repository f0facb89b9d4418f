/*
 * Turns scores into heights on the goal bar and hands them to the arrow and the filling. setGoal()
 * fixes the level and the two targets between which getGoalY() interpolates, so it has to come
 * before setPower() for that level's scores. hasReached() goes by the moving line and not by the
 * score, so it turns true only when the filling gets there.
 */
#include "framework/game/jackpot_games/pick/goal_bar_mgr.h"

#include <algorithm>

#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/jackpot_games/common/jackpot_game.h"
#include "framework/game/jackpot_games/pick/power_hnd.h"
#include "framework/game/ui/number_animation.h"

REGISTER_COMPONENT(QMR_GoalBarMgr)

void QMR_GoalBarMgr::init() {
  m_iNowGoalValue = m_iBefGoalValue = 0;
  m_numAniNowValue->SetTargetNumberNow(0);
  m_goAwardFrame->setActive(false);
  m_GlArrwHnd->clear();
  setGoal(0, 0, true);
  setPower(0, true);
}

void QMR_GoalBarMgr::clear() {
  m_pwrHnd->clear();
  m_GlArrwHnd->clear();
}

void QMR_GoalBarMgr::setGoal(int32_t target, int32_t level, bool atOnce) {
  m_txtGoalS->text = text::number(inCents(target));
  m_txtGoal->text = "/" + m_txtGoalS->text;
  m_iNowLevel = size_t(level);
  // The old target becomes the lower end of the range; getGoalY() needs both ends and the level in
  // place.
  m_iBefGoalValue = std::exchange(m_iNowGoalValue, target);
  atOnce ? m_GlArrwHnd->setGoalPos(getGoalY(target)) : m_GlArrwHnd->setGoalTo(getGoalY(target));
}

void QMR_GoalBarMgr::setPower(int32_t score, bool atOnce) {
  // A score above the target runs on past its mark, 1100 of 1000 giving 88 for a mark at 80, but
  // not past the top mark.
  const float height = std::min(getGoalY(score), m_vecGoalY.back());
  atOnce ? m_pwrHnd->setPowerPos(height) : m_pwrHnd->setPowerTo(height);
}

Wait QMR_GoalBarMgr::rollGoalValue(int32_t score) { return jackpot::roll(*m_numAniNowValue, inCents(score)); }

void QMR_GoalBarMgr::updJpValue(int32_t grand, int32_t major, int32_t minor, int32_t mini) {
  // Turned round to the order of the labels, which begin with Mini.
  const int32_t values[] = {mini, minor, major, grand};
  for (size_t pool = 0; pool < std::size(values); ++pool) m_vecNumAniJpScore.at(pool)->SetTargetNumberNow(values[pool]);
}

float QMR_GoalBarMgr::getGoalY(int32_t score) const {
  const float lower = m_iNowLevel == 0 ? 0 : m_vecGoalY.at(m_iNowLevel - 1), upper = m_vecGoalY.at(m_iNowLevel);
  // Equal targets, as after init(), would divide by zero.
  if (m_iNowGoalValue == m_iBefGoalValue) return lower;
  // With marks at 80 and 162 and targets of 1000 and 3000, a score of 2000 gives 80 + 82 * 0.5 =
  // 121.
  return lower + (upper - lower) * (float(score - m_iBefGoalValue) / float(m_iNowGoalValue - m_iBefGoalValue));
}

bool QMR_GoalBarMgr::hasReached(size_t mark) const {
  return mark < m_vecGoalY.size() && m_pwrHnd->height() >= m_vecGoalY[mark];
}

void QMR_GoalBarMgr::showAwardFrame(size_t mark) {
  m_goAwardFrame->setPos({0, m_vecGoalY.at(mark), 0});
  m_goAwardFrame->setActive(true);
}
