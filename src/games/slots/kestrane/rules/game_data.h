#pragma once

#include "games/slots/kestrane/rules/protocol.h"

namespace Kestrane {

// What the server has said, with faces and masks in the order of the reels.
struct Ksn_GameData : Ksn_JoinAck, Ksn_Hand, Ksn_FreeCounts {
  int32_t m_iNextStatus = PLAYER_STATE_MAINGAME;
  int32_t m_iTotalBet = 0, m_iTotalWin = 0;  // of the last main spin
  int32_t m_FreeBroadFreeTimes = 0, m_iFreeStartRate = 0;
  bool m_bIsInFree = false;

  void takeJoin(const Ksn_JoinAck&);  // both throw at a face that is none
  void takeHand(const Ksn_Hand&);

  int32_t win() const { return m_bIsInFree ? m_iFreeSingleGameWin : m_iTotalWin; }
  int32_t rate() const { return m_iTotalBet > 0 ? win() / m_iTotalBet : 0; }
  int32_t firstBet(int32_t credit, int32_t base) const;
  int32_t scatterRun() const;  // reels from the left, without a gap, that show a scatter
  bool isRunScatter(int32_t cell) const { return m_vecReelFace[size_t(cell)] == Scatter && cell / 3 < scatterRun(); }
};

}  // namespace Kestrane
