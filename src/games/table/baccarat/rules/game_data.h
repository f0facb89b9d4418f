#pragma once

#include "games/table/baccarat/rules/coup.h"

// What the server has told of the room and the round, beyond betting::RoundData.
struct Baccarat_GameData {
  table::ThemeInfo m_ThemeInfo;
  table::RecordInfo m_RecordInfo;
  std::vector<int32_t> m_vecOddsTable;

  int32_t m_iRemainPoker = 0, m_iResetNum = 104;
  std::vector<int32_t> m_vecBetAmountTotal, m_vecBetPlayer;  // of all players, by area

  std::vector<int8_t> m_vecResult;
  std::vector<table::DrawingInfo> m_vecDrawingInfo;
  int8_t m_sbNextResetFlag = 0;  // 1: a new shoe follows
};
