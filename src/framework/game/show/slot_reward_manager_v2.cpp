/*
 * Shows a large win at one level: that level's amount counts up while the animator plays its
 * state. The end is reported by the animation's events through Common_SlotRewardEvent, which sets
 * m_bShowEnd for games that poll and then calls the game's callback. A show without auto end waits
 * for NotAutoEnd to play its closing state.
 */
#include "framework/game/show/slot_reward_manager_v2.h"

#include "app/sound/sound_manager.h"
#include "engine/scene/scene.h"
#include "framework/game/bars/spin_bar.h"
#include "framework/game/core/after_call.h"
#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/ui/number_animation.h"

REGISTER_COMPONENT(Common_SlotRewardManager_V2)
REGISTER_COMPONENT(Common_SlotRewardEvent)

constexpr float kRewardFrom = 0.25f;  // where in a state the animations begin

void Common_SlotRewardManager_V2::onStart() { m_bar = scene::one<SpinBar>(); }

void Common_SlotRewardManager_V2::RewardShowWin(int32_t WinNum, AnimatorCtrl level, bool IsBlackCover, bool IsAutoEnd) {
  // The level is also the place in the list: BigWin_Start is 1, the second amount. at() throws for
  // a level without one.
  m_unumWinNum = m_goWinArray.at(size_t(level));
  m_level = level;
  m_unumWinNum->SetTargetNumberNow(0);
  if (WinNum < 1) return;
  m_aniRewardAnimator->set("IsAutoHide", IsAutoEnd);
  m_bIsAutoEnd = IsAutoEnd;
  m_bIsNumRollingFinsh = false;
  // Set before the count starts, so that its end cannot be missed.
  m_unumWinNum->SetFinishRollingCB({this, [this] { m_bIsNumRollingFinsh = true; }});
  m_imgBlackCover->setEnabled(IsBlackCover);
  m_bShowEnd = false;
  m_aniRewardAnimator->play(enumName(level), kRewardFrom);
  UnEnableSkipbtn(true);
  m_intWinnum = inCents(WinNum);
  m_unumWinNum->SetRollingTime(3);
  m_unumWinNum->SetTargetNumber(m_intWinnum);
}

void Common_SlotRewardManager_V2::UnEnableSkipbtn(bool IsEnable) {
  if (!m_bar) return;
  m_bar->SetSkipBtnActive(IsEnable);
  if (!IsEnable) return;
  m_bar->SetSkipBtnDisable(true);
  pX_AfterCall::Instance().callEx(0.5f, {this, [this] {  // the finger that has stopped the reels skips nothing
    const Callback<void()> skip{this, &Common_SlotRewardManager_V2::Immediately_ShowEnd};
    m_bar->SetSkipBtnDisable(false);
    m_bar->skips().remove(skip);  // of the last show
    m_bar->skips().add(skip);
  }});
}

// Sets the rolling flag itself instead of waiting for the counter's callback. Without auto end the
// show stays, with its full amount.
void Common_SlotRewardManager_V2::Immediately_ShowEnd() {
  UnEnableSkipbtn(false);
  m_unumWinNum->SetTargetNumberNow(m_intWinnum);
  m_bIsNumRollingFinsh = true;
  if (m_bIsAutoEnd) playEnd();
}

// The list follows AnimatorCtrl's order, so BigWin_Start, 1, gives "BigWin_End". None is 4, past
// the last entry, and must be kept out.
void Common_SlotRewardManager_V2::playEnd() {
  constexpr const char* ends[] = {"A_YouWin_End", "BigWin_End", "MegaWin_End", "SuperWin_End"};
  if (m_level != None) m_aniRewardAnimator->play(ends[m_level], kRewardFrom);
}

// The show counts as ended before its closing state has played, so the game can go on meanwhile.
void Common_SlotRewardManager_V2::NotAutoEnd() {
  EndSlotReward();
  playEnd();
}

void Common_SlotRewardManager_V2::Non_AutoEnd_EndSlotReward() {
  if (!m_bIsAutoEnd && m_bIsNumRollingFinsh) EndSlotReward();
}

void Common_SlotRewardManager_V2::tellEnd() const {
  if (m_RewardEndCB) m_RewardEndCB();
}

void Common_SlotRewardManager_V2::Common_Normal_Win_Audio() {
  plexaslib::SoundManager::Instance().PlaySoundByOrder(Common_SlotRewardAudio_V2::Instance().m_vecSound.at(10));
}

void Common_SlotRewardEvent::SlotRewardEnd() {
  auto& show = Common_SlotRewardManager_V2::Instance();
  // The flag comes first: a callback that starts the next show sets it to false, and setting it
  // afterwards would end that show at once.
  show.EndSlotReward();
  show.tellEnd();
}

void Common_SlotRewardEvent::NonSlotRewardEnd() { Common_SlotRewardManager_V2::Instance().Non_AutoEnd_EndSlotReward(); }

void Common_SlotRewardEvent::CommonSlotAudioPlayed(int32_t soundIndex) {
  auto& audio = plexaslib::SoundManager::Instance();
  // StopMusic is a command and not a place in the list, so it is tested before at().
  if (soundIndex == Common_SlotRewardAudio_V2::StopMusic)
    audio.StopSound(true);
  else
    audio.PlaySoundByOrder(Common_SlotRewardAudio_V2::Instance().m_vecSound.at(size_t(soundIndex)));
}

// On the end states: there is nothing left to skip.
class Common_ModelCtrlBehaviour_V2 : public StateScript {
  void onEnter(Animator&, const Motion&) override {
    if (Common_SlotRewardManager_V2::Exists()) Common_SlotRewardManager_V2::Instance().UnEnableSkipbtn(false);
  }
};
REGISTER_COMPONENT(Common_ModelCtrlBehaviour_V2)
