/*
 * Filters the server's steps: takes() records a step and its round only if it is news.
 */
#include "framework/game/core/round_order.h"

namespace betting {

bool RoundOrder::takes(Step step, uint32_t roundNo) {
  const bool isOfRound = roundNo == m_roundNo;
  if (step <= JOIN_ROOM) {
    if (step != m_step + 1) return false;
  } else if (m_step < JOIN_ROOM) {
    return false;
  } else if (step == BETTING && (!isOfRound || m_step == RESULT)) {
    // Reopening round 7 counts only after its RESULT; while 7 is at DRAW, its BETTING is refused.
    m_isDrawn = m_wasFoundOpen = false;
  } else if (!isOfRound || step <= m_step) {
    return false;
  }
  if (step == JOIN_ROOM) m_wasFoundOpen = true;
  if (step == DRAW) m_isDrawn = true;
  m_step = step;
  m_roundNo = roundNo;
  return true;
}

}  // namespace betting
