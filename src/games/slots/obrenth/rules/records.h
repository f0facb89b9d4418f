#pragma once

#include "games/slots/common/rules/theme_records.h"
#include "games/slots/common/uncounted/rules/protocol.h"

// Obrenth's symbols and records, with fields in wire order. Faces are sent reel by reel, each from the bottom; the
// cells of a line row by row from the bottom.
struct Obrenth_Protocol : uncounted::Protocol {
  enum Symbol : uint8_t {
    SYMBOL_10 = 1,
    SYMBOL_KNIFE = 6,
    SYMBOL_OBRENTH = 9,
    SYMBOL_LAMP
  };  // wild, and wins free games

  static constexpr int32_t kGameID = 3207, kLines = 20, kFreeTimes = 10;
  static constexpr const char* kGameName = "PX_Obrenth";
};

struct pX12_GameSetting {
  std::vector<slot::GameOdds> m_vecMainSymbolOdds;
  std::vector<int32_t> m_vecDoubleSymbolOdds;
  FIELDS(m_vecMainSymbolOdds, m_vecDoubleSymbolOdds)
};

struct pX12_RecoverData {
  int32_t m_status = 0;
  int32_t m_NextStatus = 0;                                // free games are to be played on
  std::vector<int32_t> m_mainReelFace, m_specialReelFace;  // the second: of those
  int32_t m_curLineBet = 0, m_curSelectLine = 0;
  int32_t m_RemainFreeTimes = 0, m_FreeSymbol = 0, m_FreeMysteryWin = 0;
  int32_t m_NowTotalWin = 0, m_NowBet = 0;
  FIELDS(m_status, m_NextStatus, m_mainReelFace, m_specialReelFace, m_curLineBet, m_curSelectLine, m_RemainFreeTimes,
         m_FreeSymbol, m_FreeMysteryWin, m_NowTotalWin, m_NowBet)
};

struct pX12_WinLine {
  int32_t m_lineIndex = 0, m_lineWin = 0;
  std::vector<int8_t> m_isSymbolWin;  // by reel: the cell, or -1
  FIELDS(m_lineIndex, m_lineWin, m_isSymbolWin)
};

struct pX12_SpinAck {
  int32_t m_nextStatus = 0, m_FreeSymbol = 0, m_totalWin = 0;
  int8_t m_cIsFeature = 0;  // 1: the thief comes with his bag
  int32_t m_iScatterWin = 0;
  std::vector<int32_t> m_mainReelFace;
  std::vector<pX12_WinLine> m_winLines;
  std::vector<int32_t> m_BeforemainReelFace;  // on which the reels stop, before the giant has struck
  FIELDS(m_nextStatus, m_FreeSymbol, m_totalWin, m_cIsFeature, m_iScatterWin, m_mainReelFace, m_winLines,
         m_BeforemainReelFace)
};

struct pX12_FreeSpinAck {
  int32_t m_nextStatus = 0, m_iRemainingFreeTimes = 0, m_FreeSymbol = 0;
  int32_t m_iRoundWin = 0, m_iFreeMysteryWin = 0;              // of the spin; and what of it the grown symbol has won
  int32_t m_iTotalWin = 0, m_iScatterWin = 0;                  // of the free games so far; of this spin
  int8_t m_cFreeWinFree = 0;                                   // 1: it has won more of them
  std::vector<int32_t> m_vecMainReelFace, m_vecMainReelFace2;  // before and after the symbol has grown
  std::vector<pX12_WinLine> m_vecWinLines, m_vecWinLines2;
  FIELDS(m_nextStatus, m_iRemainingFreeTimes, m_FreeSymbol, m_iRoundWin, m_iFreeMysteryWin, m_iTotalWin, m_iScatterWin,
         m_cFreeWinFree, m_vecMainReelFace, m_vecMainReelFace2, m_vecWinLines, m_vecWinLines2)
};
