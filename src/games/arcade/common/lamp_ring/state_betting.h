#pragma once

#include "framework/game/info/info_pages.h"
#include "games/arcade/common/lamp_ring/state.h"

namespace lamp_ring {

// Opens the round and the panel, and turns the player's presses into bets that show at once. They go out once, as the
// final bet, when the player confirms or the countdown ends. It lasts until the draw has come.
class StateBetting : public State {
 public:
  Ref<InfoPages> InfoHnd;
  Event<> opened;  // the data has the new round

  Routine run() override;
  void clear() override;
  void onRecvBetUpdate() override { BetPanel->m_cdHnd->takeServerTime(round().m_iBetTime / 1000); }
  void onRecvBetAck(bool isTaken, bool mayBeRepeated) override;
  FIELDS_ON(State, InfoHnd)

 protected:
  void onStart() override;
  virtual void betsOpen();  // the panel begins to come
  virtual void onBetPanelIn();
  virtual void onTimeOut();
  virtual void allIsUndone() {}
  virtual void betIsSent() {}
  virtual void betIsTaken();
  virtual void betIsRefused(bool mayBeRepeated);
  virtual std::string_view withheldBetReport() const { return "server drawing, not send bet = "; }

  void startCountDown();
  void closeAfterVoice();  // sends the bet; the draw waits as long as "no more bets" takes
  void reopen();
  bool takesInput() const;
  betting::BetBook& book() const { return betButtons().book; }

  static constexpr float kBriefly = 0.2f;  // the seconds for which a refusal stays after which one may bet again
  bool m_bStopBetVoiceOK = false;

 private:
  void _init();
  int64_t credit() const;
  void onBetBtnPressed(int field);
  void onRebet();
  void onDouble();
  void onClear();
  void onUndo();
  void onConfirm();
  bool placed(betting::Refusal);
  void showTable();
  void _send_BET_REQ();

  bool m_isOpen = false;   // the server has not closed the bets
  bool m_bConfirm = true;  // the bets are out of the player's hands
  int64_t m_iSendTotalBet = 0;
};

}  // namespace lamp_ring
