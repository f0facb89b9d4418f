#pragma once

#include "engine/core/fields.h"
#include "games/slots/common/rules/face.h"

// What the reels and the win display are told, with the fields in wire order.

struct Slot_ReelData {
  slot::Strip m_vecReel;
  FIELDS(m_vecReel)
};

struct Slot_ReelInfo {  // a strip for each reel
  std::vector<Slot_ReelData> m_vec_stMainReel, m_vec_stFreeReel;
  FIELDS(m_vec_stMainReel, m_vec_stFreeReel)
};

struct Slot_LineInfo {  // one win of a result
  uint8_t m_iSymbolIndex = 0;
  std::vector<uint8_t> m_vec_ucLinePosition;  // as servers number the cells
  int32_t m_iLineID = 0;                      // from 1; 0: a win on no line
  int32_t m_iLineNum = 0;                     // symbols in a row
  int32_t m_iOdds = 0, m_iLineExtraOdds = 0, m_iLineWin = 0;
  FIELDS(m_iSymbolIndex, m_vec_ucLinePosition, m_iLineID, m_iLineNum, m_iOdds, m_iLineExtraOdds, m_iLineWin)
};
