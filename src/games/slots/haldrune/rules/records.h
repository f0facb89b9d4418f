/*
 * Holds Haldrune's symbol and cheat key numbers and the messages between its client and server.
 * Both spin answers carry a win, a face and the winning lines, and a line converts itself to the
 * type that the shared round uses.
 */
#pragma once

#include "games/slots/common/rules/line_slot_protocol.h"

// What is Haldrune's own in the protocol of the line slots. Faces are in the server's order.

struct HDR_Protocol {
  // The local server writes these as bare numbers in its faces, so a symbol put in the middle
  // would change what those faces show.
  enum SymbolID : uint8_t { Ten, J, Q, K, A, Coin, Ingot, GoldenIngot, Fish, Toad, Wild, Scatter, Max };
  // The value is also the index into the local server's table of main spins.
  enum CheatKey : int32_t {
    NoKey,
    TenTimes,
    TwentyTimes,
    ThirtyTimes,
    FiftyTimes,
    Scatter_X3,
    Scatter_X4,
    Scatter_X5,
    Fake_JP,
    NoWin
  };
  static constexpr int32_t kGameID = 3259, kLines = 15;
  static constexpr const char* kGameName = "PX_Haldrune";
};

struct HDR_GameSettings {
  std::vector<line_slots::SymbolOdds> m_vec_stMainSymbolOdds;  // by symbol
  std::vector<int32_t> m_vec_iFreeGameTimes;                   // for three, four and five scatters
  FIELDS(m_vec_stMainSymbolOdds, m_vec_iFreeGameTimes)
};

struct HDR_LineInfo {
  uint8_t m_iSymbolIndex = 0;
  std::vector<uint8_t> m_vec_ucLinePosition;
  int32_t m_iLineID = 0, m_iLineNum = 0, m_iLineOdds = 0, m_iLineWin = 0;
  FIELDS(m_iSymbolIndex, m_vec_ucLinePosition, m_iLineID, m_iLineNum, m_iLineOdds, m_iLineWin)

  operator Slot_LineInfo() const {
    // The 0 fills a number between the odds and the win that Haldrune's message does not have.
    return {m_iSymbolIndex, m_vec_ucLinePosition, m_iLineID, m_iLineNum, m_iLineOdds, 0, m_iLineWin};
  }
};

struct HDR_MainSpinAck {
  int32_t m_iTotalWin = 0;
  std::vector<uint8_t> m_vecReelMatrix;
  std::vector<HDR_LineInfo> m_vecLineInfo;
  FIELDS(m_iTotalWin, m_vecReelMatrix, m_vecLineInfo)
};

struct HDR_FreeSpinAck {
  int32_t m_iFreeCurrentRunTimes = 0, m_iFreeTotalTimes = 0;
  std::vector<uint8_t> m_vec_ucHitWild;  // by reel; 1: all of it is wild
  int32_t m_iFreeWin = 0, m_iTotalWin = 0;
  std::vector<uint8_t> m_vecReelMatrix;
  std::vector<HDR_LineInfo> m_vecLineInfo;
  FIELDS(m_iFreeCurrentRunTimes, m_iFreeTotalTimes, m_vec_ucHitWild, m_iFreeWin, m_iTotalWin, m_vecReelMatrix,
         m_vecLineInfo)
};
