#pragma once

#include "framework/game/round/banners.h"
#include "framework/game/round/bet_bar.h"
#include "framework/game/round/bet_seat.h"
#include "framework/game/round/count_down.h"
#include "framework/game/round/round_game.h"
#include "framework/game/round/saved_bets.h"

namespace table {

// The betting phase at a table with a `BetBar`: the player's seat, with the clock, words and saved bets that stand
// around it. A game derives the phase's course, and what a press and the server's answer look like.
class ChipBetting : public betting::TableState {
 public:
  Ref<betting::BetBar> m_betBarMgr;
  Ref<betting::CountDown> m_cdHnd;
  Ref<betting::RoundMessage> message;
  Ref<betting::BetResultBanner> betResult;
  std::vector<Ref<betting::SaveBetBtn>> m_SaveBtn;

  void setUp();
  void clear() override;
  FIELDS_ON(TableState, m_betBarMgr, m_cdHnd, message, betResult, m_SaveBtn)

 protected:
  using Seat = betting::BetSeat;
  void onStart() override;
  virtual void onPress(int area) = 0;  // while bets are open
  virtual void onAnswer(Seat::Answer) = 0;
  bool isClosing() const { return m_cdHnd->isCDing() && m_cdHnd->remaining() <= 2; }

  Seat m_seat{*this};
};

}  // namespace table
