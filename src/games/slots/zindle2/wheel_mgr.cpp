#include "games/slots/zindle2/wheel_mgr.h"

#include "framework/game/sound/game_sound_mgr.h"
#include "games/slots/common/fa/reel_ctrl.h"
#include "games/slots/zindle2/rules/features.h"

REGISTER_COMPONENT(ZDL2_WheellMgr)

void ZDL2_WheellMgr::onStop(How how) {
  if (how == Alone) return;
  stopTwoScatterSound();
  m_iScatters = 0;
  m_isListening = false;
  if (how == AtOnce && !isSpinFinish()) SndMgr->Play("SE_SPIN_STOP");
}

float ZDL2_WheellMgr::onTurn(int cell) {
  const uint8_t symbol = face()[size_t(cell)];
  if (symbol == fa::kGold) SndMgr->Play("SE_GOLD_APPEAR");
  if (symbol == zindle2::kPurple) SndMgr->Play("SE_PURPLE_APPEAR");
  control(cell).m_bPreview = symbol == zindle2::kPurple || (symbol == fa::kScatter && announceScatter(cell));
  if ((cell + 1) % slot::kRows == 0) SndMgr->Play("SE_SPIN_STOP");

  bool isLast = true;
  for (int next = cell + 1; next < reels(); ++next) isLast &= !isSpinning(next);
  if (isLast) stopTwoScatterSound();
  return m_isListening ? m_fListenTime : m_fReelStopTime;
}

bool ZDL2_WheellMgr::announceScatter(int cell) {
  constexpr int kNeeded = 3;
  if (++m_iScatters + (reels() - 1 - cell) < kNeeded) return false;
  if (m_iScatters == 1) {
    SndMgr->Play("SE_SCATTER_APPERA");
  } else if (m_iScatters == 2) {
    m_iTwoScatterChannel = SndMgr->Play("SE_SCATTER_TWO");
    m_isListening = true;
  } else {
    stopTwoScatterSound();
    SndMgr->Play("SE_SCATTER_THREE");
  }
  return true;
}

void ZDL2_WheellMgr::stopTwoScatterSound() {
  if (m_iTwoScatterChannel != -1) SndMgr->StopSoundByOrder(std::exchange(m_iTwoScatterChannel, -1));
}
