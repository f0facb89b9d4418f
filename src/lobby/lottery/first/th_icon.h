#pragma once

#include "lobby/lottery/ticket_bar.h"

// The first lottery's icon: it opens the panel, and shows that a ticket is new, a prize waits or energy can be taken.
class THLottery_Icon_Control : public Component {
 public:
  void OnClickOpenLotteryWindow();
  void ShowHasPrizeAnim(bool show);
  void ShowEnergyAnim();
  void SetTicketWarning(bool active) { m_TicketWarningObj->setActive(active); }

  Ref<Object> m_NormalTicketObj, m_HasPrizeAnimObj, m_EnergyTipsObj, m_EnergyBarObj, m_TicketWarningObj;
  Ref<Object> m_EnergyAnimation;  // plays whenever it is shown
  FIELDS(m_NormalTicketObj, m_HasPrizeAnimObj, m_EnergyTipsObj, m_EnergyBarObj, m_TicketWarningObj, m_EnergyAnimation)
  METHODS(OnClickOpenLotteryWindow)

 private:
  void onStart() override;
  void UpdateEnergyState();
};

// Beside the icon: loads the lottery's data, and asks the web API whether the player has something to fetch.
class THLottery_Open : public Component {
 public:
  Ref<THLottery_Icon_Control> m_Lottery_Icon_Control;
  FIELDS(m_Lottery_Icon_Control)

 private:
  void onStart() override;
  void onUpdate() override;
  void CheckTicket();
  Routine CheckHasTickeCanTake();
  Run m_check;
  bool m_isPrompted = false;
};

// The icon's bar, with the day's energy as a segment of it and the time that is left to earn tickets.
class THLottery_Buffer_Controler : public LotteryTicketBar {
 public:
  Ref<Label> m_RemainTime_text;
  Ref<Object> m_RemainTime_bg;
  Ref<THLottery_Icon_Control> m_Lottery_Icon_Control;
  FIELDS_ON(LotteryTicketBar, m_RemainTime_text, m_RemainTime_bg, m_Lottery_Icon_Control)

 private:
  void onCreate() override;
  void onUpdate() override;
  void onTicket() override;
  void UpdateBuffer(const THLottery_LotteryInfo&);
  Routine AddBufferAnim(bool isEnergy);
  double m_RemainTime = 0;
};
