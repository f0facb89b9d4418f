#include "framework/game/round/round_guard.h"

namespace betting {

bool RoundGuard::opens(uint32_t roundNo) {
  const bool wasOver = m_recvOrder.isOver();
  if (!m_recvOrder.takes(RoundOrder::BETTING, roundNo)) return false;
  if (!wasOver && standing().isInRound) breakOff();
  return true;
}

bool RoundGuard::follows(RoundOrder::Step step, uint32_t roundNo) {
  const bool isNews = m_recvOrder.takes(step, roundNo);  // also of a round that the player sits out
  if (!_chkRoundNo(roundNo) || !isNews) return false;
  const bool isUnshown = step == RoundOrder::RESULT && !m_recvOrder.isOver() && standing().isInRound;
  if (isUnshown) breakOff();  // its draw was lost
  return !isUnshown;
}

bool RoundGuard::_chkRoundNo(uint32_t recvRoundNo) {
  const Standing now = standing();
  if (recvRoundNo == now.roundNo) return true;
  report(
      text::format("RoundNo Err! nowNo = {0}, recvNo = {1}, state = {2}", {now.roundNo, recvRoundNo, now.stateName}));
  return false;
}

}  // namespace betting
