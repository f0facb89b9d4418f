#pragma once

#include <optional>

#include "games/arcade/common/lamp_ring/rules/records.h"

namespace lamp_ring {

// What the server has said of the room and of the round, and where the client stands in that round.
struct GameData : RoomInfo {
  static constexpr int32_t DEF_CAN_BET_TIME = 16;  // with more seconds left a round is worth joining late

  ThemeInfo m_ThemeSetting;
  std::optional<GameBetting> m_RecvBetting;  // the latest opening
  int32_t m_iRandomSeed = 0;                 // the same show on every client
  Bet m_bet;
  std::optional<PrizeInfo> m_prizeInfo;  // of this round
  Wins m_wins;
  int32_t m_iUpdBetTime = 0;      // the server's seconds; below 0 when none have come
  bool m_bWaitNextRound = false;  // the client sits this round out
  bool m_bRecvBetErr = false;     // a bet was refused: later answers of the round are ignored
  bool m_bFinalBetErr = false;
  bool m_bRecvBetting = false;  // the round may begin on the screen; the others follow it there
  bool m_bRecvStopBet = false, m_bRecvResulting = false;

  void initNewRound() {
    m_bWaitNextRound = m_bRecvBetErr = m_bFinalBetErr = m_bRecvStopBet = m_bRecvResulting = false;
    m_bRecvBetting = true;
    m_bet.m_iTotalBet = 0;
    m_prizeInfo.reset();
    if (!m_RecvBetting) return;
    m_uiRoundNo = m_RecvBetting->m_uiRoundNo;
    m_vecHistoryItem = m_RecvBetting->m_vecHistoryItem;
    m_vecOddsList = m_RecvBetting->m_vecOddsList;
    m_iRandomSeed = m_RecvBetting->m_iRandomSeed;
  }
  HistoryItem lastRound() const {  // its stop lamp is one of the ring
    HistoryItem last = m_vecHistoryItem.empty() ? HistoryItem{} : m_vecHistoryItem[0];
    last.m_cPosition = std::clamp<int8_t>(last.m_cPosition, 0, kLamps - 1);
    return last;
  }
};

}  // namespace lamp_ring
