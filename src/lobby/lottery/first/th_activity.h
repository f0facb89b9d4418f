#pragma once

#include "engine/engine.h"

class THLottery_UIChange;

// The day's free energy on the first lottery's panel: a button that takes it, and a page that offers it now or later.
// Taking it folds the panel away, so that the player sees the icon's bar fill.
class THActivityBtnControl : public Component {
 public:
  void _OpenDailyEnergyPage();
  void _CloseDailyEnergyPage();
  void OnClickEnergyPageBtn();
  void OnClickGetActivityBtn();
  void OnClickGetActivityLaterBtn();

  Ref<THLottery_UIChange> m_UIChangeScript;
  Ref<Object> m_UILotteryMainPanel, m_GetActivityAwardPage, m_GetActivityAwardPageMask;
  Ref<Object> m_EnergyBigIcon, m_EnergyBigIconBg_Trans, m_EnergyBtnIconLgt;
  Ref<Button> m_MainActivityTakeBtn, m_MainActivityLaterBtn, m_MainActivityEnergyBtn;
  Ref<Button> m_EnergyPageIcon;  // a can that is full while it can be touched
  FIELDS(m_UIChangeScript, m_UILotteryMainPanel, m_GetActivityAwardPage, m_GetActivityAwardPageMask, m_EnergyBigIcon,
         m_EnergyBigIconBg_Trans, m_EnergyBtnIconLgt, m_MainActivityTakeBtn, m_MainActivityLaterBtn,
         m_MainActivityEnergyBtn, m_EnergyPageIcon)
  METHODS(_OpenDailyEnergyPage, OnClickEnergyPageBtn, OnClickGetActivityBtn, OnClickGetActivityLaterBtn)

 private:
  void onUpdate() override;
  void _Seq_Complete();
  void onFolded();
};
