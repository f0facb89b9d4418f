#include "framework/game/round/round_guard.h"

namespace betting {

bool RoundGuard::OnCommand(uint8_t type) {
  const Standing now = standing();
  const auto verdict = m_recvOrder.judge(type, {now.isWaiting, now.isSettling, waitsForNextRound()});
  if (verdict == RoundOrder::Verdict::Broken) _showStateErr(type);
  return verdict == RoundOrder::Verdict::Taken;
}

void RoundGuard::_showStateErr(uint8_t type) {
  report(m_recvOrder.trouble(type));
  if (!std::exchange(m_bStateErr, true)) leaveBroken();
}

bool RoundGuard::_chkRoundNo(uint32_t recvRoundNo) {
  const Standing now = standing();
  if (recvRoundNo == now.roundNo) return true;
  report(
      text::format("RoundNo Err! nowNo = {0}, recvNo = {1}, state = {2}", {now.roundNo, recvRoundNo, now.stateName}));
  return false;
}

void RoundGuard::sitOut(std::string_view command) {
  report(std::string(command) + text::number(standing().state));
  waitsForNextRound() = true;
}

}  // namespace betting
