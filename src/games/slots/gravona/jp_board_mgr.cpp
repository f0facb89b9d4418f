/*
 * Keeps a shown amount and a target for each board and rolls the one towards the other every
 * frame. Broadcasts move the targets, a forced update sets both.
 */
#include "games/slots/gravona/jp_board_mgr.h"

#include <algorithm>

#include "framework/game/jackpot/jp_rolling_mgr.h"
#include "games/slots/gravona/recv.h"
#include "games/slots/gravona/rules/game_data.h"

REGISTER_COMPONENT(GV_JpBoardMgr)

void GV_JpBoardMgr::show(size_t level, int32_t value) {
  // The labels run the other way round: level 0 (Grand) is label 4 - 1 - 0 = 3.
  m_vecJpBoardTxt[m_vecJpBoardTxt.size() - 1 - level]->text = text::number(value);
}

void GV_JpBoardMgr::SetJpValues(const std::vector<int32_t>& vecJpValues, bool bForceUpdate) {
  if (vecJpValues.size() != m_target.size()) return;
  std::transform(vecJpValues.begin(), vecJpValues.end(), m_target.begin(), [](int32_t v) { return decimal(v); });
  if (bForceUpdate) {
    m_rolling = m_target;
    return;
  }
  // Its shown amount is now above the target, say 900 against 500, and jumps to 500 at once. Only
  // the first such board jumps.
  for (size_t i = 0; i < m_target.size(); ++i) {  // the one that was hit
    if (m_rolling[i] <= m_target[i]) continue;
    m_rolling[i] = m_target[i];
    break;
  }
}

void GV_JpBoardMgr::onUpdate() {
  const int32_t passTime = int32_t(Clock::dt() * 1000);
  for (size_t i = 0; i < m_target.size(); ++i) {
    m_rolling[i] =
        pX_JpRollingMgr::GetRollingValue(m_rolling[i], m_target[i], pX_JpRollingMgr::ROLLING_TYPE_QMR, passTime);
    show(i, int32_t(toDouble(m_rolling[i])));
  }
}

void GV_JpBoardMgr::onBroadcastGVJpAck() { SetJpValues(gravona::data().m_vecGVJPBoardValues, false); }

// Cuts off the broadcasts only; the boards still roll to their last targets.
void GV_JpBoardMgr::StopUpdate() { GV_Recv::Instance().cbBroadcastGVJpAck = {}; }

void GV_JpBoardMgr::StopUpdateAndShowFinal() {
  // Comes first, or the next onUpdate would write the rolling amount over the win.
  setEnabled(false);
  const int32_t level = gravona::data().m_iJpWinType;
  if (level >= 0 && level < int32_t(m_target.size())) show(size_t(level), gravona::data().m_iJpWin);
}

void GV_JpBoardMgr::CanUpdate() {
  SetJpValues(gravona::data().m_vecGVJPBoardValues, true);
  setEnabled(true);
  GV_Recv::Instance().cbBroadcastGVJpAck = {this, &GV_JpBoardMgr::onBroadcastGVJpAck};
}
