#pragma once

#include "games/test/game_visit.h"

// What the client reports to the operator of a slot's bets and wins must be what his books have. Jackpots that never
// stand on the slot's bar, and what is staked on a win, are no part of that.
class PlayBooks {
 public:
  explicit PlayBooks(GameVisit&);       // in the game
  void round(const std::string& deal);  // it was played
  void expectReported();

 private:
  GameVisit& m_visit;
  const bool m_isSlot;   // others report in their own ways, or nothing
  const size_t m_begun;  // in the backend's journal
  backend::Control::Books m_books;
  int64_t m_bet = 0, m_won = 0, m_apart = 0, m_staked = 0;
};
