/*
 * Shows the free game's win and spins on a panel until it is closed. Open mutes the music and
 * plays the panel's sound on channel 0, which Close stops.
 */
#include "games/slots/mirrowen/free_final_win_panner.h"

#include "framework/game/core/ratio_ctrl.h"

REGISTER_COMPONENT(Mrwn_FreeFinalWinPanner)

void Mrwn_FreeFinalWinPanner::Open(int32_t win, int32_t spins) {
  m_AudioMgr->SetMusicVolume(0);
  m_AudioMgr->playOn(0, "FG_Reward", 0, true);
  m_txFreeEndPannelWinNum->text = text::number(inCents(win));
  m_txFreeEndPannelPlayTimes->text = text::number(spins);
  m_goFreePannelBg->setActive(true);
  m_goFreeEndPannel->setActive(true);
  // Starts from nothing; OutBack carries it a little past 1.5 before it settles.
  m_goFreeEndPannel->setScale({0, 0, 1});
  tween::scale(m_goFreeEndPannel, {1.5f, 1.5f, 1}, 0.5f).ease(Ease::OutBack);
}

void Mrwn_FreeFinalWinPanner::Close() {
  m_AudioMgr->StopSoundByOrder(0);
  m_goFreePannelBg->setActive(false);
  m_goFreeEndPannel->setActive(false);
}
