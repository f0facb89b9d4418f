#pragma once

#include "games/slots/common/uncounted/rules/protocol.h"

// Kolvastine's symbols, lines and records, with fields in wire order. Faces are sent row by row from the top.
struct Kolvast_Protocol : uncounted::Protocol {
  enum Symbol : uint8_t {
    MAIN_SYMBOL_LION = 1,
    MAIN_SYMBOL_ELEPHANT,
    MAIN_SYMBOL_RHINOCEROS,
    MAIN_SYMBOL_ZEBRA,
    MAIN_SYMBOL_OSTRICH,
    MAIN_SYMBOL_WILD = 11,
    MAIN_SYMBOL_BONUS = 13
  };
  enum BonusSymbol : int32_t {  // what a photo shows
    BONUS_SYMBOL_LION,
    BONUS_SYMBOL_ELEPHANT,
    BONUS_SYMBOL_RHINOCEROS,
    BONUS_SYMBOL_ZEBRA,
    BONUS_SYMBOL_OSTRICH,
    BONUS_SYMBOL_NEXTSTAGE,
    BONUS_SYMBOL_SPACE
  };
  static constexpr int32_t kUnopened = -1;  // in the place of a photo

  static constexpr int32_t kGameID = 3210, kLines = 50;
  static constexpr const char* kGameName = "PX_Kolvastine";

  // The rows that the lines run through, reel by reel; 0 is the top row.
  static constexpr const char* kLineRows[kLines] = {
      "11111", "22222", "00000", "01210", "21012", "22100", "00122", "10201", "12021", "21212",
      "01010", "12101", "10121", "21112", "01110", "12221", "10001", "20002", "02220", "22022",
      "00200", "11211", "11011", "20202", "02020", "02102", "20120", "20102", "02120", "01221",
      "21001", "21210", "01012", "12010", "10212", "00222", "22000", "22110", "00112", "21100",
      "01122", "01222", "21000", "12211", "10011", "11221", "11001", "01220", "21002", "21110"};
};

struct pX17_GameSetting {
  std::vector<slot::GameOdds> m_vecMainSymbolOdds;
  std::vector<int32_t> m_vecBonusSymbolOdds, m_vecBonusLevelOdds, m_vecDoubleSymbolOdds;  // by photo; by stage
  FIELDS(m_vecMainSymbolOdds, m_vecBonusSymbolOdds, m_vecBonusLevelOdds, m_vecDoubleSymbolOdds)
};

struct pX17_BonusItem {  // a stop of the map
  int32_t m_iItemIndex = Kolvast_Protocol::kUnopened, m_iItemWin = 0;
  FIELDS(m_iItemIndex, m_iItemWin)
};

struct pX17_RecoverData {
  int32_t m_iStatus = 0;
  std::vector<int32_t> m_vecMainReelFace;
  int32_t m_iCurLineBet = 0, m_iCurSelectLine = 0, m_iCurTotalBet = 0, m_iMainTotalWin = 0;
  int32_t m_iCurBonusLevel = 0, m_iBonusWin = 0, m_iRemainingBonusTimes = 0;
  std::vector<pX17_BonusItem> m_iBonusGameInfo;  // by stop
  uncounted::JackpotRecovery jackpot;
  FIELDS(m_iStatus, m_vecMainReelFace, m_iCurLineBet, m_iCurSelectLine, m_iCurTotalBet, m_iMainTotalWin,
         m_iCurBonusLevel, m_iBonusWin, m_iRemainingBonusTimes, m_iBonusGameInfo, jackpot)
};

struct pX17_WinLine {  // one for each line, in their order
  int32_t m_iLineIndex = 0, m_iLineWinValue = 0;
  std::vector<uint8_t> m_vecSymbolWin;  // by reel: the cell, row by row from the bottom; or slot::kNoCell
  FIELDS(m_iLineIndex, m_iLineWinValue, m_vecSymbolWin)
};

struct pX17_SpinAck {
  int32_t m_iNextStatus = 0, m_iTotalWin = 0;
  std::vector<int32_t> m_vecFirstReelFace, m_vecMainReelFace;  // as the reels land; with the wilds grown
  std::vector<pX17_WinLine> m_vecWinLines;
  FIELDS(m_iNextStatus, m_iTotalWin, m_vecFirstReelFace, m_vecMainReelFace, m_vecWinLines)
};

struct pX17_BonusSpinAck {
  int32_t m_iNextStatus = 0, m_iRemainingBonusTimes = 0, m_iThisWin = 0, m_iAccumulateBonusWin = 0;
  int32_t m_iBonusItem = 0, m_iCurBonusLevel = 0;
  FIELDS(m_iNextStatus, m_iRemainingBonusTimes, m_iThisWin, m_iAccumulateBonusWin, m_iBonusItem, m_iCurBonusLevel)
};
