#pragma once

#include "games/table/kordane/rules/protocol.h"

// The room and the round, as the server has told them.
struct Kordane_GameData {
  static constexpr int32_t DEF_CAN_BET_TIME =
      5;                                // a round that began during the result is joined with more seconds left
  static inline int32_t m_iRoomID = 0;  // asked for again at the next visit

  table::ThemeInfo m_ThemeSetting;
  std::vector<int32_t> m_vecOdds;  // to 1
  std::vector<int8_t> m_vecHistory;
  Kordane_LeaderBoard m_LeaderBoardInfo;
  int32_t m_iModelID = 0, m_iRemainPoker = 0, m_iResetNum = 104;

  uint32_t m_uiRoundNo = 0;
  int32_t m_iBettingTime = 0;                                        // milliseconds that are left
  std::vector<int32_t> m_vecPlayerBetAmount, m_iBettingPlayerCount;  // of all players, by area
  int32_t m_iTotalBet = 0, m_uiTotalWin = 0;
  std::vector<int32_t> m_vecBetAmount, m_vecWinAmount;
  std::vector<int8_t> m_vecResult;
  std::vector<table::DrawingInfo> m_DrawingInfo;  // none before the first drawing
  int8_t m_sbNextResetFlag = 0;

  bool m_bWaitNextRound = false;  // the player has no part in the round that runs
  bool m_bRecvBetErr = false;     // a bet was refused: further answers of this round don't count
  bool m_bRecvStopBet = false, m_bRecvDrawing = false, m_bRecvResulting = false;  // of this round

  void take(const Kordane_JoinRoomAck&);
  void take(const Kordane_GameBetting&);
  void take(const Kordane_GameDrawing&);  // throws unless each side has a card
  void initNewRound();
  table::Card card(int side) const { return m_DrawingInfo.at(size_t(side)).card(0); }
};
