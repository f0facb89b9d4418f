#pragma once

#include "engine/core/json.h"
#include "engine/engine.h"
#include "lobby/raffle/raffle_data.h"

class MerchantCall;

// The message over the board: when the next draw is, or that the player has not won.
class Raffle_MsgCtrl : public Component {
 public:
  void Show(int32_t nextIssue, int64_t nextTime);
  void ShowNoWin(bool isTomorrowEnabled) { show(isTomorrowEnabled ? m_goNoWinTomorrow : m_goNoWinNextTime); }
  void HideNowWinMsg();
  void Hide() { show({}); }

  Ref<Label> m_txtIssue, m_txtTime;
  Ref<Object> m_goNextDraw, m_goNoWinTomorrow, m_goNoWinNextTime;
  FIELDS(m_txtIssue, m_txtTime, m_goNextDraw, m_goNoWinTomorrow, m_goNoWinNextTime)

 private:
  void show(Ref<Object> message);
};

// Whether the player takes part in the issue that is drawn, and in the one that accumulates.
class Raffle_QualifiedInfoCtrl : public Component {
 public:
  void SetQualifiedInfo();

  std::vector<Ref<Object>> m_arrUIQualified;  // each with a "Mark" and an "Issue"
  Ref<Picture> m_sptQualified, m_sptDisqualified;
  FIELDS(m_arrUIQualified, m_sptQualified, m_sptDisqualified)
};

// The player's own wins, from the merchant's web API.
class Raffle_WinHistoryCtrl : public Component {
 public:
  void LoadData(bool bForceGet);
  void Toggle(bool bOpen) { m_goListCntr->setActive(bOpen); }

  Ref<Object> m_goListCntr, m_imgNodata, m_imgNoAnswer;
  std::vector<Ref<Object>> m_vecWinListUI;  // each with an "Issue", a "Name" and a "Win"
  FIELDS(m_goListCntr, m_imgNodata, m_imgNoAnswer, m_vecWinListUI)

 private:
  struct WinHistoryInfo {
    int32_t Session = 0, WinAmount = 0;
    FIELDS(Session, WinAmount)
    std::string ToString() const { return text::format("Session = {0}, WinAmount = {1}", {Session, WinAmount}); }
  };
  bool takes(const MerchantCall&);  // false: no answer came, or it makes no sense
  Routine _InternvalToLoadData();
  void _SetView(const std::vector<WinHistoryInfo>&);
  bool m_bLoadWinData = false;
};

// Which of the panel's buttons are there, and which can be touched.
class Raffle_BtnMgr : public Component {
 public:
  ENUM(BtnState, uint8_t, OK, SKIP, TAKE, TAKE_DISABLED, RETURN_HISTORY, RETURN_INFO)
  void SwitchState(BtnState);
  void SwitchHistoryType(bool isDraw);

  Ref<Button> m_btnInfo, m_btnHistory, m_btnX, m_btnOK, m_btnSkip, m_btnTake, m_btnReturn, m_btnDrawHistory,
      m_btnWinHistory;
  FIELDS(m_btnInfo, m_btnHistory, m_btnX, m_btnOK, m_btnSkip, m_btnTake, m_btnReturn, m_btnDrawHistory, m_btnWinHistory)
};
