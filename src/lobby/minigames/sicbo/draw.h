#pragma once

#include "lobby/minigames/sicbo_common/widgets.h"

// Whole seconds on the label below it. Its object is shown while it counts.
class MGSicbo_Timer : public Component {
 public:
  void setTime(float sec);         // 0: it stops without a word
  void updateBetTime(int32_t ms);  // only when it is more than a second behind
  Event<> dgTimeUp;

 protected:
  void onUpdate() override;

 private:
  float m_fTimeLeft = 0;
};

// The lid over the dice, which the player drags away.
class MGSicbo_DiskDrag : public MG_EventTriggerDrag {
 public:
  void fadeIn();
  void fadeOut();
  Event<> lifted;
  float m_fRevealDist = 110, m_fFadeInSec = 0.3f, m_fFadeOutSec = 0.4f;
  FIELDS_ON(Touch, m_fRevealDist, m_fFadeInSec, m_fFadeOutSec)

 private:
  void moveTo(Vec3 place) override;
  bool m_bStarFadeOut = true;
};

// The sides' titles, of which the winning one blinks, the dice's sum, and the player's win.
class MGSicbo_WinMgr : public Component {
 public:
  void showDraw(bool isRevealed);
  void showWinStart();
  void showWinEnd();

  std::vector<Ref<Image>> m_imgBetTypeWin;  // small, big
  std::vector<Ref<Label>> m_txtWin;         // the same
  Ref<Label> m_Sum;
  FIELDS(m_imgBetTypeWin, m_txtWin, m_Sum)
};

// Rolls the dice, and covers them for a player who has bet and likes to squeeze.
class MGSicbo_DrawMgr : public Component {
 public:
  void drawStart(int32_t sec);
  void clear();  // for the next round

  Ref<MGSicbo_Timer> m_squTimer;
  Ref<MGSicbo_DiskDrag> m_disk;
  Ref<sicbo::DiceCtrl> m_diceCtrl;
  Ref<MGSicbo_WinMgr> m_winMgr;
  FIELDS(m_squTimer, m_disk, m_diceCtrl, m_winMgr)

 protected:
  void onCreate() override;

 private:
  Routine cover(int32_t sec);
  void endSqu();
  bool m_bSqueezing = false;
};
