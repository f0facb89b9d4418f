#pragma once

#include "engine/motion/animator.h"
#include "framework/game/core/singleton.h"
#include "framework/game/show/reward_audio.h"

class PX_UNumberAnimation;
class SpinBar;

// The shared show of a large win, from the template common/win_show: word, rays, coins, and the amount that counts up.
// The player may skip it with the bottom bar's Skip button.
//
//   auto& show = Common_SlotRewardManager_V2::Instance();
//   show.RewardShowWin(win, Common_SlotRewardManager_V2::BigWin_Start, true, true);
//   co_await until([&show] { return show.IsRewardEnd(); });
//
// Without IsAutoEnd it stays until NotAutoEnd().
class Common_SlotRewardManager_V2 : public pX_SingletonMono<Common_SlotRewardManager_V2> {
 public:
  ENUM(AnimatorCtrl, int32_t, A_YouWin_Start, BigWin_Start, MegaWin_Start, SuperWin_Start, None)

  std::vector<Ref<PX_UNumberAnimation>> m_goWinArray;  // the amount of each level
  Ref<Animator> m_aniRewardAnimator;                   // states: AnimatorCtrl's names, and their ends
  Ref<Image> m_imgBlackCover;
  bool m_bShowEnd = true;

  void RewardShowWin(int32_t WinNum, AnimatorCtrl level, bool IsBlackCover, bool IsAutoEnd);  // below 1: nothing
  bool IsRewardEnd() const { return m_bShowEnd; }
  void SetRewardEndCB(Callback<void()> cb) {  // after each show, until another one is set
    if (cb) m_RewardEndCB = std::move(cb);
  }
  void Immediately_ShowEnd();  // Skip
  void NotAutoEnd();
  void Common_Normal_Win_Audio();

  // The animation's calls.
  void EndSlotReward() { m_bShowEnd = true; }
  void Non_AutoEnd_EndSlotReward();
  void tellEnd() const;
  void UnEnableSkipbtn(bool IsEnable);

  FIELDS(sized(m_goWinArray, 4), m_aniRewardAnimator, m_imgBlackCover)

 protected:
  void onStart() override;

 private:
  void playEnd();
  Ref<PX_UNumberAnimation> m_unumWinNum;
  Ref<SpinBar> m_bar;  // whose Skip it is; there may be none
  Callback<void()> m_RewardEndCB;
  AnimatorCtrl m_level = None;
  int32_t m_intWinnum = 0;
  bool m_bIsNumRollingFinsh = false, m_bIsAutoEnd = true;
};

// On the animator's object: what its events call.
class Common_SlotRewardEvent : public Component {
 public:
  void SlotRewardEnd();
  void VyrnSlotRewardEnd() { SlotRewardEnd(); }
  void NonSlotRewardEnd();
  void CommonSlotAudioPlayed(int32_t soundIndex);
  METHODS(SlotRewardEnd, VyrnSlotRewardEnd, NonSlotRewardEnd, CommonSlotAudioPlayed)
};
