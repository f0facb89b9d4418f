#pragma once

#include <cstdint>

// Keeps the credit that a game shows in step with the server's. Between rounds no bet runs and no win is still to be
// counted, so the two are the same; a number that the game has counted itself may be ahead of a late notice, and gets
// two seconds. In a round the game counts its bets and wins; money from elsewhere is added to that, and the charge of a
// bet that the game has not counted is taken off.
class CreditInStep {
 public:
  int64_t missing(int64_t shown, bool inRound);  // what to add now; once a frame

 private:
  bool m_hasBegun = false;
  int64_t m_money = 0, m_added = 0;  // the server's, in the last frame
  double m_inStep = 0;               // when they were the same
};
