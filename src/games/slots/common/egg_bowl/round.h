#pragma once

#include "games/slots/common/bowl/round.h"
#include "games/slots/common/egg_bowl/active_mgr.h"
#include "games/slots/common/egg_bowl/client.h"
#include "games/slots/common/egg_bowl/jp_bowl_ctrl.h"
#include "games/slots/common/egg_bowl/jp_eft.h"
#include "games/slots/common/egg_bowl/jp_show_win.h"
#include "games/slots/common/egg_bowl/show_result.h"

// The round of the two slots whose bowl hangs above the reels: the free game begins with Start, and the eggs lie behind
// a cloth. Their scenes are the template egg_bowl/game.
class EggBowlRound : public BowlRound {
 public:
  Ref<EggBowlShowResult> m_Result;
  Ref<EggBowlActiveMgr> m_ActiveMgr;
  Ref<EggBowlCtrl> m_jpBowlCtrl;
  Ref<EggBowlJpEft> m_JpEft;
  Ref<EggBowlJpShowWin> m_jpShowWin;
  Ref<Object> m_goWheelRoot, m_goJpBlackBG_Bowl;
  std::vector<Ref<Label>> m_vecOddsText_Scatter;  // five, four, three

  EggBowlRound();
  FIELDS_ON(BowlRound, m_Result, m_ActiveMgr, m_jpBowlCtrl, m_JpEft, m_jpShowWin, m_goWheelRoot, m_goJpBlackBG_Bowl,
            sized(m_vecOddsText_Scatter, 3))

 protected:
  void onStart() override;
  void setUp() override;
  void onSpin() override;
  Routine beforeStop() override;
  Routine showResult() final;
  Routine sharedJackpot() override;
  Routine enterFree(bool isResumed) override;
  Routine leaveFree(bool wasResumed) override;
  Routine pickJackpot() override;

  virtual Routine showSpinResult() = 0;

  virtual Routine announceFree() = 0;
  virtual void playFreeTitle() = 0;
  virtual Routine startFree() = 0;  // Start has been pressed: the look and the music change
  Routine changeToFreeLook();

  virtual Routine beforeBowl() = 0;
  virtual void onLastChicken() {}
  virtual Routine beforeRemainingEggs() = 0;
  virtual Routine openBowl() = 0;  // until the win's panel comes
  float m_fTitleTime = 1.5f;       // of the egg game, before the cloth falls

 private:
  void SetReelFacePreLater(bool bIsFree, bool isResumed);
  Routine playEggs();
  Routine showJpWin(int32_t level);
  Routine _WaitJpEndChange();
};
