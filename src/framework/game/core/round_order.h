#pragma once

#include "engine/core/fields.h"

namespace betting {

// How far the server's round has come. A step counts by the round that it belongs to, whatever came before it: late,
// doubled and bundled is not broken, and the next opening makes up for what was lost.
class RoundOrder {
 public:
  ENUM(Step, uint8_t, NONE, JOIN_LOBBY_COMPLETE, JOIN_ROOM, BETTING, STOP_BETTING, GAME_ROLL_DICE, CHOOSE_DICE,
       STOP_CHOOSE_DICE, SORT_CARD, STOP_SORT_CARD, DRAW, RESULT)

  // False: the step is no news. The lobby has no round, and the room names the one that runs or ran last.
  bool takes(Step, uint32_t roundNo = 0);

  bool knows(Step step, uint32_t roundNo) const { return roundNo == m_roundNo && step <= m_step; }
  Step step() const { return m_step; }
  bool isNewer(uint32_t roundNo) const { return int32_t(roundNo - m_roundNo) > 0; }       // than the one of that step
  bool isOver() const { return m_step <= JOIN_ROOM || (m_step == RESULT && m_isDrawn); }  // and nothing was lost
  // Who comes into a round that runs may have been in it before, with bets that only the server knows.
  bool wasFoundOpen() const { return m_wasFoundOpen; }

 private:
  Step m_step = NONE;
  uint32_t m_roundNo = 0;
  bool m_isDrawn = false, m_wasFoundOpen = false;
};

}  // namespace betting
