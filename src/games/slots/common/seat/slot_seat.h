#pragma once

#include "app/config/game_error_code.h"
#include "framework/game/client/game_link.h"
#include "framework/game/info/info_pages.h"
#include "games/slots/common/rules/bets.h"
#include "games/slots/common/seat/slot_bars.h"

// The player's seat at a slot, whatever turns there: both bars, the credit, the room's limits, automatic spin, the
// information pages, money from elsewhere, a lost connection. It knows no reels, sounds or protocol. A round says what
// the player may do now, and hears what he does:
//
//   SlotSeat m_seat{*this};                                     // part of the round's component
//   m_seat.spin.add({this, &HB_MainGame::onSpin});
//   m_seat.take(*Link, *Bars, *InfoMgr);                        // in onStart
//   m_seat.rest();  co_await m_seat.clicked();  m_seat.hold();  // a round begins
class SlotSeat {
 public:
  enum class Turn : uint8_t { Nothing, Spin, Stop };  // what the Spin button means

  explicit SlotSeat(Component& round) : m_round(round) {}
  SlotSeat(const SlotSeat&) = delete;
  void take(GameLink&, SlotBars&, InfoPages&);

  Event<> spin;        // between two spins, with a credit that covers the bet and lies within the limits
  Event<> stop;        // while the reels run
  Event<> betChanged;  // between two spins
  Event<> cleared;     // another bet is chosen, or the pages open: the last wins go from the screen
  Event<bool> autoSpinTurned;
  Event<> pagesTurned;   // by the info button
  Event<> moneyChecked;  // the bar may have lowered the bet

  Callback<slot::Gate()> gate;  // whether the credit lies within the room's limits; none: it always does
  int32_t belowGate = plexaslib::GameErrorCode::JOINGAME_MONEY_IS_BELOW_MINIMUM;  // what the player is told
  int32_t aboveGate = plexaslib::GameErrorCode::JOINGAME_MONEY_IS_ABOVE_MAXIMUM;
  bool gateLeaves = false;  // and then goes back to the lobby
  bool pagesClear = true;   // else the last wins are still there when the player has read the pages

  // The round's course.
  void rest();      // the reels stand: the player may bet, and a running auto spin spins again
  void hold();      // they turn: bars and bet are locked
  void turn(Turn);  // from now on, and no click yet
  bool isClicked() const { return m_isClicked; }
  Wait clicked() const;
  void interrupt(int32_t code);  // a message of GameErrorCode; once it is read the player may bet, without auto spin
  void showButtons(SlotBars::Status status) const { m_bars->SetBtnState(status, m_isAutoSpin); }

  bool isAutoSpin() const { return m_isAutoSpin; }
  void endAutoSpin();
  void refused();  // the spin that was asked for: nothing is charged, and auto spin ends

  // The bar lowers a bet that the credit doesn't cover, unless the bet is kept: that of a round that is under way, and
  // of auto spin.
  void keepBet(bool is) { m_keepsBet = is; }
  void resume();  // a round that was interrupted goes on
  void checkMoney();
  void countWins() { m_bars->purse().countAll(); }  // all that the server has paid so far
  void updateMoney() { countWins(), checkMoney(); }

 private:
  void onSpin();
  void onAutoSpin(bool isOn);
  void onBet();
  void onPages();
  bool isWithinLimits();
  void tell(std::string_view message, Callback<void()> read) const;

  Component& m_round;
  Ref<GameLink> m_link;
  Ref<SlotBars> m_bars;
  Ref<InfoPages> m_pages;
  Turn m_turn = Turn::Nothing;
  bool m_isClicked = false, m_isAutoSpin = false, m_isCovered = false, m_keepsBet = false;
};
