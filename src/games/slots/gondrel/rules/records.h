#pragma once

#include "games/slots/common/rules/line_slot_protocol.h"

// What is Gondrel's own in the protocol of the line slots. Faces are in the server's order, and a win is a
// Slot_LineInfo whose extra odds are 2 when a wild is part of it.

struct Gondrel_Protocol {
  enum SymbolID : uint8_t { Nine, Ten, J, Q, K, A, Gnu, ZeBra, Crane, Rhino, Elephant, Wild, Scatter, Max };
  static constexpr int32_t kGameID = 3243, kLines = 15, kWildFactor = 2, kFreeFactor = 3, kFreeSpins = 15;
  static constexpr int32_t kFreeAgainKey = 7;  // of the test panel
  static constexpr const char* kGameName = "PX_Gondrel";
};

struct Gondrel_GameSettings {
  std::vector<line_slots::SymbolOdds> m_vec_stMainSymbolOdds;  // by symbol
  FIELDS(m_vec_stMainSymbolOdds)
};

struct Gondrel_MainSpinAck {
  int32_t m_iTotalWin = 0;
  std::vector<uint8_t> m_vecReelMatrix;
  std::vector<Slot_LineInfo> m_vecLineInfo;
  FIELDS(m_iTotalWin, m_vecReelMatrix, m_vecLineInfo)
};

struct Gondrel_FreeSpinAck {
  int32_t m_iFreeCurrentRunTimes = 0, m_iFreeTotalTimes = 0, m_iFreeHitAgainTimes = 0;
  int32_t m_iFreeWin = 0, m_iTotalWin = 0;
  std::vector<uint8_t> m_vecReelMatrix;
  std::vector<Slot_LineInfo> m_vecLineInfo;
  FIELDS(m_iFreeCurrentRunTimes, m_iFreeTotalTimes, m_iFreeHitAgainTimes, m_iFreeWin, m_iTotalWin, m_vecReelMatrix,
         m_vecLineInfo)
};
