#pragma once

#include "games/table/kordane/state.h"

// One betting phase: the player's operations on the book, the reports to the server once a second, the final bet and
// its answer, and the dealer's part meanwhile.
class Kordane_StateBetting : public Kordane_State {
 public:
  Ref<betting::BetResultBanner> betResult;
  Ref<Label> m_txtRoundNo;

  void connectSavedBets();
  Routine run() override;
  void clear() override;
  void onRecvBetUpdate() override;
  void onRecvBetAck(bool bSucess) override;
  FIELDS_ON(Kordane_State, betResult, m_txtRoundNo)

 protected:
  void onStart() override;
  void onDestroy() override { listen(false); }

 private:
  void _init();
  Routine BetBarBtnIn();
  Routine Dealer();
  Routine report();
  void send(table::BET_REQ_TYPE);
  void _send_FINAL_BET_REQ();
  void keepReported();
  void onTimeOut();

  // In state_betting_operations.cpp.
  void listen(bool);
  void onBetBtnPressed(int betID);
  void onRebet();
  void onDouble();
  void onUndo();
  void onClear();
  void onConfirm();
  void onAutoRebet();
  betting::Refusal onLoad(const betting::BetBook::Bets&, Ref<Object> from);
  bool isRefused(betting::Refusal);  // and tells the player
  void showBets();
  void ShowAutoRebet(bool isOn, bool blShow);
  bool isAutoRebet() const { return topButtons->autoRebet->isOn(); }

  bool m_bConfirm = true, m_bRecvBetAck = false;  // confirmed: the final bet has gone, or there is no betting
  int64_t m_iSendTotalBet = 0;
  float m_fChkBetStateTime = 1;
};
