#pragma once

#include "games/table/baccarat/rules/coup.h"

// The room and the round, as the server has told them. The player's own chips stand in the bet panel's book.
struct Baccarat_GameData {
  table::ThemeInfo m_ThemeInfo;
  table::RecordInfo m_RecordInfo;
  std::vector<int32_t> m_vecOddsTable;

  uint32_t m_uiRoundNo = 0;        // that has opened last
  uint32_t m_uiRoundNoForChk = 0;  // the round that the table follows
  int32_t m_iBettingTime = 0;      // milliseconds that are left
  int32_t m_iRemainPoker = 0, m_iResetNum = 104;
  std::vector<int32_t> m_vecBetAmountTotal, m_vecBetPlayer;  // of all players, by area

  std::vector<int8_t> m_vecResult;
  std::vector<table::DrawingInfo> m_vecDrawingInfo;
  int8_t m_sbNextResetFlag = 0;  // 1: a new shoe follows
  int32_t m_iTotalWin = 0;
  std::vector<int32_t> m_vecWinAmount;
};
