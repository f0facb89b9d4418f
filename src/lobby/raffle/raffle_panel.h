#pragma once

#include "lobby/raffle/raffle_board.h"
#include "lobby/raffle/raffle_widgets.h"

// The raffle's window: the latest draw or when the next one is, the history, and the information. During a draw and
// until its award has been taken, the controller says which buttons there are.
class Raffle_MainPanelMgr : public Component {
 public:
  ENUM(State, uint8_t, Main, History, Info, Main_AfterDraw)
  void Init();
  void Toggle(bool bOpen);
  void OpenMainPanelAndDraw(Callback<void()> CB, bool bRightNow);
  void enter(State);
  void showResult();  // of a draw without the player, if he looks at the main page
  bool isOpen() const { return m_isOpen; }
  void showPrizes();
  void SyncCDTime(const std::string& CDTime, bool isToDraw);

  Callback<void()> m_cbOnTakeBtnClick;
  Ref<Raffle_LabelViewCtrl> m_LabelViewCtrl;
  Ref<Raffle_LightCtrl> m_LightCtrl;
  Ref<Raffle_MsgCtrl> m_MsgCtrl;
  Ref<Raffle_QualifiedInfoCtrl> m_QualifiedInfoCtrl;
  Ref<Raffle_WinHistoryCtrl> m_WinHistoryCtrl;
  Ref<Raffle_BtnMgr> m_BtnMgr;
  Ref<Object> m_Window, m_HistoryBg, m_InfoBox, m_ToDrawCD, m_GetWinCD;
  Ref<Label> m_txtBonus, m_txtCDTime, m_txtMaxWin, m_txtStartTime, m_txtEndTime;
  FIELDS(m_LabelViewCtrl, m_LightCtrl, m_MsgCtrl, m_QualifiedInfoCtrl, m_WinHistoryCtrl, m_BtnMgr, m_Window,
         m_HistoryBg, m_InfoBox, m_ToDrawCD, m_GetWinCD, m_txtBonus, m_txtCDTime, m_txtMaxWin, m_txtStartTime,
         m_txtEndTime)

 private:
  void _OpenPanel();
  void _ShowMainPanel();
  void showHistory(bool ofDraws);
  void showAside(State);  // the history or the information; else neither
  void DrawRaffle(raffle::IssueIndex, bool bRightNow, Callback<void()> endCB = {});
  State m_State = Main;
  bool m_isOpen = false;  // not while it shrinks away
};
