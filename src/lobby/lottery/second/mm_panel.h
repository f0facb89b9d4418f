#pragma once

#include <map>

#include "lobby/lottery/lottery_panel.h"
#include "lobby/lottery/second/mm_ticket_list.h"

// The second lottery's window: the tickets of two draws with their countdowns, the last draw's winners, and the rules.
// Each opening fetches all anew. A countdown that runs out closes it, as what it shows is over.
class MMLottery_InGameUIChange : public LotteryPanel {
 public:
  void OpenLotteryUI();
  void CloseLotteryUI() override;
  void UpdateServerTime();
  void OnClickTicketBtn();
  void OnClickHistoryBtn();
  void OnClickDrawBtn(bool is_Main);
  void OnClickRulesBtn();
  void OnClickRulesCloseBtn();
  void OnClickGetAllPrizeBtn();
  void CloseShowWinPrize();

  Ref<Object> Lottery_camera, m_TicketPage, m_HistoryPage, m_RulesPage, m_PageObject, m_PointLight_1, m_PointLight_2;
  Ref<MMTicketList> m_MainDrawPage, m_LastDrawPage;
  Ref<Object> m_WillStart_Top, m_CountDown_Top, m_HistoryLeftDraw, m_LastTicketLeftDraw, m_LastTicketDrawn;
  Ref<Object> m_1stPrizeBoard, m_1stRaisePrizeBoard, m_ShowWinPrize;
  Ref<Object> m_Info;  // the rules, which scroll
  Ref<Label> m_MainDrawNo, m_LastDrawNo, m_HistoryDrawText, m_HistoryNo, m_DrawDateText, m_GetPrizeDateText;
  Ref<Label> m_MainDrawRemainTime, m_LastDrawLeftDrawTime, m_HistoryTimeText, m_LastDrawGetPrizeRemainTime;
  Ref<Label> m_1stPrizeText, m_1stPrize_Normal, m_1stPrize_Raise, m_ShowWinPrizeText;
  std::vector<Ref<Label>> m_PrizeNumber, m_HistoryPrizeNumber;  // first, second, and the two third
  std::vector<Ref<Label>> m_LastDrawPrizeInfo;                  // their winners; how many won a fourth and a fifth
  std::vector<Ref<Label>> m_MainDrawPrizeScore;
  Ref<Button> m_LastDrawTakeAllBtn;
  FIELDS_ON(LotteryPanel, Lottery_camera, m_TicketPage, m_HistoryPage, m_RulesPage, m_PageObject, m_PointLight_1,
            m_PointLight_2, m_MainDrawPage, m_LastDrawPage, m_WillStart_Top, m_CountDown_Top, m_HistoryLeftDraw,
            m_LastTicketLeftDraw, m_LastTicketDrawn, m_1stPrizeBoard, m_1stRaisePrizeBoard, m_ShowWinPrize,
            m_MainDrawNo, m_LastDrawNo, m_HistoryDrawText, m_HistoryNo, m_DrawDateText, m_GetPrizeDateText,
            m_MainDrawRemainTime, m_LastDrawLeftDrawTime, m_HistoryTimeText, m_LastDrawGetPrizeRemainTime,
            m_1stPrizeText, m_1stPrize_Normal, m_1stPrize_Raise, m_ShowWinPrizeText, m_PrizeNumber,
            m_HistoryPrizeNumber, m_LastDrawPrizeInfo, m_MainDrawPrizeScore, m_LastDrawTakeAllBtn, m_Info)
  METHODS(CloseLotteryUI, OnClickTicketBtn, OnClickHistoryBtn, OnClickDrawBtn, OnClickRulesBtn, OnClickRulesCloseBtn,
          OnClickGetAllPrizeBtn, CloseShowWinPrize)

 private:
  struct Countdown {  // of a draw's present phase
    bool isArmed = false;
    double left = 0;
    int32_t state = 0, drawNumber = 0;
  };
  void onUpdate() override;
  void count(bool isMain);
  void showDates();
  void showHalf(bool isMain);
  void showFirstPrize();
  void showHeader(bool isMain);
  Routine load();
  Routine loadTickets(bool isMain);
  Routine Get_History_Info_API(int32_t DrawNumber);
  void Record_HistoryProcessjson(const Json& reply);
  void OnClickSingleGetPrizeBtn(const MMTicket&);
  void onLateDraws() override;
  void ask(const MMTicket&);
  void onPrize(const LotteryTicketId&, bool isPaid) override;
  void onSilence() override;
  MMTicketList& half(bool isMain) { return isMain ? *m_MainDrawPage : *m_LastDrawPage; }

  std::array<Countdown, 2> m_countdowns;  // by isMain
  std::vector<Run> m_loads;
  bool m_hasLoadFailed = false;
  std::map<int32_t, int64_t> m_amounts;  // of the tickets whose prizes are being taken, by their numbers
  int32_t m_iGetAllPrizeCount = 0;       // answers that are still to come before the total is shown
  int64_t m_iTotalWin = 0;
};
