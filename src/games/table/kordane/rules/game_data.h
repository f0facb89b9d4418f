#pragma once

#include "games/table/kordane/rules/protocol.h"

// What the server has told of the room and the round, beyond betting::RoundData.
struct Kordane_GameData {
  static inline int32_t m_iRoomID = 0;  // asked for again at the next visit

  table::ThemeInfo m_ThemeSetting;
  std::vector<int32_t> m_vecOdds;  // to 1
  std::vector<int8_t> m_vecHistory;
  Kordane_LeaderBoard m_LeaderBoardInfo;
  int32_t m_iModelID = 0, m_iRemainPoker = 0, m_iResetNum = 104;

  std::vector<int32_t> m_vecPlayerBetAmount, m_iBettingPlayerCount;  // of all players, by area
  std::vector<int8_t> m_vecResult;
  std::vector<table::DrawingInfo> m_DrawingInfo;  // none before the first drawing
  int8_t m_sbNextResetFlag = 0;

  void take(const Kordane_JoinRoomAck&);
  void take(const Kordane_GameBetting&);
  void take(const Kordane_GameDrawing&);  // throws unless each side has a card
  table::Card card(int side) const { return m_DrawingInfo.at(size_t(side)).card(0); }
};
