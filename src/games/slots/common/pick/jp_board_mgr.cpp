#include "games/slots/common/pick/jp_board_mgr.h"

#include <algorithm>

#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/jackpot/jp_rolling_mgr.h"

REGISTER_COMPONENT(PickJpBoardMgr)

void PickJpBoardMgr::show(size_t level, int32_t value) {
  m_vecJpBoardTxt[m_vecJpBoardTxt.size() - 1 - level]->text = text::number(inCents(value));
}

void PickJpBoardMgr::SetJpValues(const std::vector<int32_t>& vecJpValues, bool bForceUpdate) {
  if (vecJpValues.size() != m_target.size()) return;
  std::transform(vecJpValues.begin(), vecJpValues.end(), m_target.begin(), [](int32_t v) { return decimal(v); });
  if (bForceUpdate) {
    m_rolling = m_target;
    return;
  }
  for (size_t i = 0; i < m_target.size(); ++i) {  // the one that was hit
    if (m_rolling[i] <= m_target[i]) continue;
    m_rolling[i] = m_target[i];
    break;
  }
}

void PickJpBoardMgr::onUpdate() {
  const int32_t passTime = int32_t(Clock::dt() * 1000);
  for (size_t i = 0; i < m_target.size(); ++i) {
    m_rolling[i] =
        pX_JpRollingMgr::GetRollingValue(m_rolling[i], m_target[i], pX_JpRollingMgr::ROLLING_TYPE_QMR, passTime);
    show(i, int32_t(toDouble(m_rolling[i])));
  }
}

void PickJpBoardMgr::onBroadcastJpAck(const std::vector<int32_t>& vecJpValues) {
  m_broadcast = vecJpValues;
  if (m_follows) SetJpValues(vecJpValues, false);
}

void PickJpBoardMgr::StopUpdateAndShowFinal(int32_t level, int32_t win) {
  setEnabled(false);
  if (level >= 0 && level < int32_t(m_target.size())) show(size_t(level), win);
}

void PickJpBoardMgr::CanUpdate() {
  SetJpValues(m_broadcast, true);
  setEnabled(true);
  m_follows = true;
}
