#pragma once

#include "engine/engine.h"

class PX_NumberAnimation;
class SpinBar;

// The beginning and the end of the pick game: its title over the slot, and the banner with the pool that was won. From
// the title on it has the slot's bottom bar, on which only Take is left.
class QMR_JpTitleMgr : public Component {
 public:
  Callback<void()> m_cbTakePressed;

  void setSlotBarUI(Ref<SpinBar> bar) { m_SlotBar = std::move(bar); }
  Routine showTitle();  // ends when its background covers the slot
  void fadeOutBk();
  Wait showYouWin(int32_t winCredit, int32_t winJpType);  // until the amount stands
  void setTakeEnable(bool);
  void clear();

  std::string DEF_JP_AWARD_WORD_PREFIX = "JpAwardWord_0";
  Ref<Object> m_goCntr, m_goBKunder;
  Ref<ScaleTween> m_twScaleTitle, m_twScaleYouWin;
  Ref<FadeTween> m_twAlphaBk;
  Ref<Image> m_sptAwardWord;
  Ref<PX_NumberAnimation> m_numAniWin;
  float m_fRollingTime = 4;
  FIELDS(DEF_JP_AWARD_WORD_PREFIX, m_goCntr, m_goBKunder, m_twScaleTitle, m_twScaleYouWin, m_twAlphaBk, m_sptAwardWord,
         m_numAniWin, m_fRollingTime)

 protected:
  void onCreate() override { clear(); }

 private:
  Routine fadeAndClear();
  void setBackground(float from, float to);
  Ref<SpinBar> m_SlotBar;
};
