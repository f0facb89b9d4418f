#pragma once

#include "engine/ui/recycling_list.h"
#include "lobby/lottery/first/th_data.h"

// A row of a draw's list: the ticket, what it has won, and the button that takes or claims it.
class THTicketItem : public Component {
 public:
  void SetupItem(int index, const THTickets&, const THLottery_LotteryInfo&, Callback<void(THTicketInfo)> getPrize);

  Ref<Object> m_NewNotice, m_UnOpenPrize, m_NoWinPrize;
  Ref<Object> m_TotalHighlight, m_First3Highlight, m_Back3Highlight, m_Back2Highlight, m_BigPrizeAnimation;
  Ref<Label> m_TicketIndexText, m_TimeText, m_TicketNumberText, m_NormalPrizeText, m_BigPrizeText;
  Ref<Button> m_NormalTakeBtn, m_BigPrizeTakeBtn;
  FIELDS(m_NewNotice, m_UnOpenPrize, m_NoWinPrize, m_TotalHighlight, m_First3Highlight, m_Back3Highlight,
         m_Back2Highlight, m_BigPrizeAnimation, m_TicketIndexText, m_TimeText, m_TicketNumberText, m_NormalPrizeText,
         m_BigPrizeText, m_NormalTakeBtn, m_BigPrizeTakeBtn)
};

// The page of the main or of the last draw: its phase with a countdown or the winning numbers, and the player's
// tickets.
class THDrawPage : public Component {
 public:
  void Init(Callback<void(THTicketInfo)> getPrize);
  void UpdateUIInfo();
  void tick();  // while the panel is open

  bool m_isMain = false;
  Ref<Object> m_PlayingCase, m_WaitingCase, m_TakingCase, m_NoTicketHint;
  Ref<Label> m_DrawNo, m_TotalTicketNum, m_RemainTime, m_StartGetPrizeTime, m_GetPrizeRemainTime;
  std::vector<Ref<Label>> m_PrizeNumber;
  Ref<Button> m_TakeAllBtn;
  Ref<RecyclingList> m_TicketScroller;
  FIELDS(m_isMain, m_PlayingCase, m_WaitingCase, m_TakingCase, m_NoTicketHint, m_DrawNo, m_TotalTicketNum, m_RemainTime,
         m_StartGetPrizeTime, m_GetPrizeRemainTime, m_PrizeNumber, m_TakeAllBtn, m_TicketScroller)

 private:
  void showNumbers(const THLottery_LotteryDrawSetting&);
};
