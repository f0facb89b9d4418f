#pragma once

#include <set>

#include "games/test/game_visit.h"

// What free games have won, as the player reads it on the banner at their end, whose number is the object "Amount". It
// must be what the backend has paid.
class FreeTotal {
 public:
  explicit FreeTotal(GameVisit&);
  void look();  // while they are played
  void expectPaid();

 private:
  int64_t has() const;  // the player's bets and wins so far, whether they are settled or not

  GameVisit& m_visit;
  const int64_t m_before, m_bet;
  int64_t m_atStart;               // some games don't count the spin that has won them
  int64_t m_now, m_previous = -1;  // in some another game follows the banner, and wins, too
  std::set<int64_t> m_shown;
};
