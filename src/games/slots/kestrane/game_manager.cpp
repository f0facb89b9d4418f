#include "games/slots/kestrane/game_manager.h"

#include "framework/game/show/slot_reward_manager_v2.h"
#include "games/slots/kestrane/msg_mgr.h"
#include "games/slots/kestrane/scatter_animation.h"
#include "games/slots/kestrane/show_result.h"
#include "games/slots/kestrane/wheel_mgr.h"

namespace Kestrane {

REGISTER_COMPONENT(Ksn_GameManager)

Ref<Picture> Ksn_GameManager::ChangeSprite(int32_t symbol) const {
  return size_t(symbol) < m_arrSymbol.size() ? m_arrSymbol[size_t(symbol)] : Ref<Picture>();
}

bool Ksn_GameManager::isHurried() const { return m_SlotBar->isFastMode() || m_WheelMgr->m_bisStopNow; }

float Ksn_GameManager::playWinSound() {
  if (data.rate() < kBigWin) Clip = data.win() < 1 ? nullptr : data.rate() < 5 ? "Smallsound01" : "Smallsound02";
  CheckCoroutineSoundStop();
  if (!Clip) return 0;
  const float length = m_AudioMgr->sound(Clip)->length;
  m_AudioMgr->SetMusicVolume(0);
  m_AudioMgr->playOn(kWinChannel, Clip, 1);
  m_fMusicHeldUntil = Clock::now() + length;
  invoke({this, &Ksn_GameManager::restoreMusic}, length);
  return length;
}

Routine Ksn_GameManager::ShowWin() {
  using Show = Common_SlotRewardManager_V2;
  const int32_t rate = data.rate();
  CheckCoroutineSoundStop();
  Bars->SetBtnState(SlotBars::SKIP, seat.isAutoSpin() && !data.m_bIsInFree);
  m_AudioMgr->StopSoundByOrder(kReelChannel);
  m_AudioMgr->StopSoundByOrder(kWinChannel);
  m_AudioMgr->SetMusicVolume(0);
  Show::Instance().RewardShowWin(data.win(),
                                 rate >= 50   ? Show::SuperWin_Start
                                 : rate >= 25 ? Show::MegaWin_Start
                                              : Show::BigWin_Start,
                                 true, true);
  co_await until([] { return Show::Instance().IsRewardEnd(); });
  m_AudioMgr->StopSoundByOrder(kReelChannel);
  m_AudioMgr->StopSoundByOrder(kShowChannel);
  restoreMusic();
}

}  // namespace Kestrane
