#pragma once

#include "framework/game/info/info_pages.h"
#include "framework/game/round/bet_seat.h"
#include "games/arcade/common/lamp_ring/state.h"

namespace lamp_ring {

// Opens the round and the panel, and shows what lies on the player's seat. The bets go out once, when he confirms or
// the countdown ends. It lasts until the draw has come.
class StateBetting : public State {
 public:
  Ref<InfoPages> InfoHnd;
  Event<> opened;  // the data has the new round

  Routine run() override;
  void clear() override;
  void onRecvBetUpdate() override { BetPanel->m_cdHnd->takeServerTime(round().m_iBetTime / 1000); }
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
  betting::BetBook& book() const { return betButtons().book; }

  static constexpr float kBriefly = 0.2f;  // the seconds for which a refusal stays after which one may bet again
  bool m_bStopBetVoiceOK = false;
  betting::BetSeat m_seat{*this};

 private:
  using Seat = betting::BetSeat;
  void _init();
  void show();
  void onStepped(Seat::Step);
  void onAnswer(Seat::Answer);
  void _send_BET_REQ();
};

}  // namespace lamp_ring
