#include "games/slots/zindle/wheel_mgr.h"

#include "games/slots/common/fa/reel_ctrl.h"
#include "games/slots/common/fa/rules/fa_face.h"

REGISTER_COMPONENT(Zindle_WheelMgr)

void Zindle_WheelMgr::onStop(How how) {
  if (how != AtOnce) return;
  m_flashesUntil = 0;
  SndMgr->StopSound();
  SndMgr->Play("SE_DO_STOP");
}

float Zindle_WheelMgr::onTurn(int cell) {
  const uint8_t symbol = face()[size_t(cell)];
  if (symbol == fa::kScatter) SndMgr->Play("SE_SCATTER_STOP");
  if (control(cell).m_bPreview = symbol == fa::kScatter || symbol == fa::kGold; control(cell).m_bPreview)
    m_flashesUntil = Clock::now() + m_fReelStopTime + m_fFlashTime;
  if ((cell + 1) % slot::kRows == 0) SndMgr->Play("SE_SPIN_STOP");
  return m_fReelStopTime;
}

Routine Zindle_WheelMgr::flashed() {
  if (Clock::now() < m_flashesUntil) co_await seconds(m_flashesUntil - Clock::now());
}

void Zindle_WheelMgr::endFlash() {
  SndMgr->Play("SE_DO_STOP");
  for (int cell = 0; cell < reels(); ++cell) control(cell).m_aniPreview->setActive(false);
}
