#pragma once

#include "engine/motion/animator.h"
#include "framework/game/core/singleton.h"

class Common_SlotRewardAudio;
class PX_UNumberAnimation;
class SpinBar;

// The older of the two shared shows of a large win, from the template common/win_climb: it climbs from "you win" to the
// level that was reached while the amount counts up. Games that have it wait for IsRewardEnd().
//
//   YouWin_Loop      you win, without a climb
//   YouWin_LevelUp   up to a big win;  BigWin_LevelUp: a mega win;  MegaWin_LevelUp: a super win
class Common_SlotRewardManager : public pX_SingletonMono<Common_SlotRewardManager> {
 public:
  ENUM(AnimatorCtrl, int32_t, None, YouWinStart, YouWin_Loop, YouWin_LevelUp, YouWin_End, BigWin_Loop, BigWin_LevelUp,
       BigWin_End, MegaWin_Loop, MegaWin_LevelUp, MegaWin_End, SuperWin_Loop, SuperWin_LevelUp, SuperWin_End)

  Ref<PX_UNumberAnimation> m_unumWinNum;
  Ref<Animator> m_aniRewardAnimator;  // "YouWin" tells it how far to climb
  Ref<Image> m_imgBlackCover;
  Ref<Common_SlotRewardAudio> common_SlotRewardAudio;
  Ref<Panel> m_MeshGoldenPot;  // what the game has in front of its reels: it goes behind an open show. None is needed

  void RewardShowWin(int32_t WinNum, AnimatorCtrl level, bool IsBlackCover, bool IsSkipAble, bool IsAutoEnd);
  bool IsRewardEnd() const { return m_bShowEnd; }
  void Immediately_ShowResult();               // Skip
  void Root_Ctr(bool IsOpened, bool IsTrubo);  // opens it, or lets it go after some seconds, fewer when turbo
  void RewardBlackCover(bool b) { m_imgBlackCover->setEnabled(b); }
  bool Is_BlckCoverAvtive() const { return m_imgBlackCover->enabled(); }
  float GetRollTime() const { return m_flRollTime; }
  bool CheckAniamtor(AnimatorCtrl state) const { return m_aniRewardAnimator->state().name == enumName(state); }

  FIELDS(m_unumWinNum, m_aniRewardAnimator, m_imgBlackCover, common_SlotRewardAudio, m_MeshGoldenPot)

 protected:
  void onStart() override;
  void onUpdate() override;

 private:
  void RewardPlay(AnimatorCtrl state, int32_t code, bool directly);
  void endClimb(bool hideSkip);
  void close();
  void rest();

  Ref<SpinBar> m_bar;             // whose Skip it is; there may be none
  AnimatorCtrl m_aniName = None;  // what was played last
  float m_flRollTime = 0;
  int32_t m_intWinnum = 0;
  bool m_bShowEnd = true, m_bIsAutoEnd = true;
  bool m_bCheckSkipEnd = false;  // it climbs
  Run m_close;
};
