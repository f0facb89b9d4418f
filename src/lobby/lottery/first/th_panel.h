#pragma once

#include <set>

#include "lobby/lottery/first/th_draw_page.h"
#include "lobby/lottery/lottery_panel.h"

// The first lottery's window: the announcement, the tickets of two draws, the rules, and the form by which a big prize
// is claimed. Its sources are th_panel.cpp, th_tickets.cpp and th_claim.cpp.
class THLottery_UIChange : public LotteryPanel {
 public:
  enum Tab : int32_t { Announcement, Tickets };
  void OpenLotteryUI(int32_t page_label);
  void CloseLotteryUI() override;
  void OnClickPageChangeBtn(int32_t page_label);
  void OnClickDrawBtn(bool is_Main);
  void OnClickRulesBtn();
  void OnClickRulesCloseBtn();
  void OnCliekGetActivityBtn();
  void OnClickGetAllPrizeBtn();

  void SubmitBigPrizeInfo();
  void CancelBigPrizeInfo();
  void ConfirmBigPrizeInfo();
  void OnClickSendSuccessBtn() { closeResult(*m_BigPrizeSubmitSuccessPage); }
  void OnClickSendFailBtn() { closeResult(*m_BigPrizeSubmitFailPage); }
  void OnClickBigPrizeCloseBtn();

  Ref<Object> Lottery_MainUI, m_AnnouncePage, m_TicketPage, m_MainDrawRulesPage, m_ActivityBtn;
  Ref<THDrawPage> m_MainDrawPage, m_LastDrawPage;
  Ref<Image> m_AnnouncePageBtn, m_TicketPageBtn, m_MainDrawBtn, m_LastDrawBtn, m_Announce_img;
  std::vector<Ref<Picture>> m_Tab_sprite;  // normal, selected
  std::vector<Ref<Label>> m_MainDrawPrizeScore;
  Ref<Label> m_DailyRemainTime_text, m_BigPrizeDrawInfo, m_BigPrizeDescription;
  Ref<Object> m_BigPrizeInfoPage, m_BigPrizeSubmitConfirmPage, m_BigPrizeSubmitSuccessPage, m_BigPrizeSubmitFailPage;
  Ref<Dropdown> m_BigPrizeBank_dropdown;  // an entry's place is the bank's id; 0: none is chosen
  Ref<TextField> m_BigPrizeUserRealName_input, m_BigPrizeUserAccount_input, m_BigUserTelNo_input;
  Ref<Button> m_BigPrizeSubmitBtn;
  FIELDS_ON(LotteryPanel, Lottery_MainUI, m_AnnouncePage, m_TicketPage, m_MainDrawRulesPage, m_ActivityBtn,
            m_MainDrawPage, m_LastDrawPage, m_AnnouncePageBtn, m_TicketPageBtn, m_MainDrawBtn, m_LastDrawBtn,
            m_Announce_img, m_Tab_sprite, m_MainDrawPrizeScore, m_DailyRemainTime_text, m_BigPrizeDrawInfo,
            m_BigPrizeDescription, m_BigPrizeInfoPage, m_BigPrizeSubmitConfirmPage, m_BigPrizeSubmitSuccessPage,
            m_BigPrizeSubmitFailPage, m_BigPrizeBank_dropdown, m_BigPrizeUserRealName_input,
            m_BigPrizeUserAccount_input, m_BigUserTelNo_input, m_BigPrizeSubmitBtn)
  METHODS(CloseLotteryUI, OnClickPageChangeBtn, OnClickDrawBtn, OnClickRulesBtn, OnClickRulesCloseBtn,
          OnClickGetAllPrizeBtn, SubmitBigPrizeInfo, CancelBigPrizeInfo, ConfirmBigPrizeInfo, OnClickSendSuccessBtn,
          OnClickSendFailBtn, OnClickBigPrizeCloseBtn)

 private:
  void onStart() override;
  void onUpdate() override;
  Routine arrange(int32_t page_label);
  Routine GetAnnounceImage();
  void showTab(int32_t page_label);
  void showDraw(bool isMain);
  void UpdateUIInfo(bool is_Main);
  void markSeen();
  THDrawPage& page(bool isMain) { return isMain ? *m_MainDrawPage : *m_LastDrawPage; }

  void UpdateTicket(bool isMain);
  Routine Get_Ticket_Info_API(int32_t DrawNumber, bool is_Main);
  void Record_Processjson(const THLotteryInfoData&, bool is_Main);
  void GetPrizeBtnClick(THTicketInfo);
  void onLateDraws() override;
  void onPrize(const LotteryTicketId&, bool isPaid) override;
  void onSilence() override;

  Routine Get_BigPrize_Info_API(LotteryTicketId);
  void RecordBigPrize_Processjson(const Json& reply);
  void GetBigPrizeResultCb(int32_t iDrawNumber, int32_t iLotteryTicketNumber, int32_t iWinPrize, int32_t iResult);
  void closeResult(Object& popUp);

  double _DailyRemain_time = 0;
  Run m_announcing, m_fetching;
  std::set<std::string> m_ReadShownDic, m_WriteShownDic, m_WriteBigPrizeDic;  // tickets that have been seen
  int32_t m_totalPage = 0;
  THLottery_Claim m_claim;  // whose form is open; its texts stay in the form
};
