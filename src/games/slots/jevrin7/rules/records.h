#pragma once

#include "games/slots/common/rules/line_slot_protocol.h"

// What is Jevrin 7's own in the protocol of the line slots. A face is one symbol for each reel, from the left.

struct Jevrin7_Protocol {
  enum SymbolID : uint8_t {
    Grapes,
    Diamond,
    BlueCrystal,
    GreenCrystal,
    YellowCrystal,
    PurpleCrystal,
    RedCrystal,
    BarX1,
    BarX2,
    BarX3,
    Bell,
    Blue7,
    Red7X1,
    Red7X2,
    Red7X3,
    Bonus
  };
  static constexpr int32_t kGameID = 3263, kLines = 30, kFreeFactor = 3;
  static constexpr int32_t kFreeAgainKey = 8;  // of the test panel
  static constexpr const char* kGameName = "PX_Jevrin7";
};

struct Jevrin7_GameSettings {
  std::vector<uint32_t> m_vec_uiMainSymbolOdds;  // by symbol
  std::vector<uint8_t> m_vec_ucFreeGameTimes;    // the three numbers that can be won
  FIELDS(m_vec_uiMainSymbolOdds, m_vec_ucFreeGameTimes)
};

struct Jevrin7_LineInfo {  // what each cell with this symbol wins, before the extra odds
  uint8_t m_ucSymbolIndex = 0;
  uint32_t m_uiLineOdds = 0;
  uint8_t m_ucExtraOdds = 0;
  int32_t m_iLineWin = 0;
  FIELDS(m_ucSymbolIndex, m_uiLineOdds, m_ucExtraOdds, m_iLineWin)

  operator Slot_LineInfo() const {
    return {m_ucSymbolIndex, {}, 0, 0, int32_t(m_uiLineOdds), m_ucExtraOdds, m_iLineWin};
  }
};

struct Jevrin7_RecoverData {
  int32_t m_iNextGameStatus = 0, m_iLineBet = 0;
  uint8_t m_iFreeCurrentRunTimes = 0, m_iFreeTotalTimes = 0;
  int32_t m_iTotalWin = 0;
  std::vector<uint8_t> m_vec_ucMainReelMatix, m_vec_ucReelMatix;
  FIELDS(m_iNextGameStatus, m_iLineBet, m_iFreeCurrentRunTimes, m_iFreeTotalTimes, m_iTotalWin, m_vec_ucMainReelMatix,
         m_vec_ucReelMatix)

  operator line_slots::RecoverData() const {
    return {m_iNextGameStatus,     m_iLineBet,       0, m_iFreeCurrentRunTimes, m_iFreeTotalTimes, m_iTotalWin,
            m_vec_ucMainReelMatix, m_vec_ucReelMatix};
  }
};

struct Jevrin7_MainSpinAck {
  int32_t m_iTotalWin = 0;
  uint8_t m_ucTotalTimes = 0;  // free spins that it wins
  std::vector<uint8_t> m_vecReelMatrix;
  std::vector<Jevrin7_LineInfo> m_vecLineInfo;
  FIELDS(m_iTotalWin, m_ucTotalTimes, m_vecReelMatrix, m_vecLineInfo)
};

struct Jevrin7_FreeSpinAck {
  uint8_t m_iFreeCurrentRunTimes = 0, m_iFreeTotalTimes = 0, m_iFreeHitAgainTimes = 0;
  int32_t m_iFreeWin = 0, m_iTotalWin = 0;
  std::vector<uint8_t> m_vecReelMatrix;
  std::vector<Jevrin7_LineInfo> m_vecLineInfo;
  FIELDS(m_iFreeCurrentRunTimes, m_iFreeTotalTimes, m_iFreeHitAgainTimes, m_iFreeWin, m_iTotalWin, m_vecReelMatrix,
         m_vecLineInfo)
};
