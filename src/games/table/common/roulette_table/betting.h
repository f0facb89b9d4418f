#pragma once

#include "framework/game/round/bet_seat.h"
#include "games/table/common/roulette_table/ui_mgr.h"

// What a roulette shows of the player's seat: the cloth with its racetrack, the bar and its two panels. The game says
// when bets are open, and sends the bet.
class RL_Betting : public Component {
 public:
  Ref<RL_UIMgr> UIMgr;
  bool trackMindsMinTotal = true;  // false: after a racetrack bet Confirm is offered, whatever the total
  betting::BetSeat seat{*this};    // the game takes it
  Event<> confirmed;

  betting::BetBook& book() const { return UIMgr->BetBtnMgr->book; }
  bool _isOverMinTotalBet();  // and tells the player if not
  FIELDS(UIMgr, trackMindsMinTotal)

 protected:
  void onStart() override;

 private:
  void show();
  void onStepped(betting::BetSeat::Step);
  void onBetBtnPressed(const roulette_table::Numbers& spots, bool isTrack);
  void onPanel(roulette_table::Drawer& pressed, roulette_table::Drawer& other);
};
