#pragma once

#include "games/slots/common/uncounted/rules/protocol.h"

// Tovarin's symbols, lines and records, with fields in wire order. Faces count reel by reel, each from the top.
struct Tovarin_Protocol : uncounted::Protocol {
  static constexpr int32_t kJackpotOfServer = 2;  // its number for GAME_STU_JPGAME

  enum Symbol : uint8_t {
    MAIN_SYMBOL_TOVARIN,
    MAIN_SYMBOL_LITTLE_JOHN,
    MAIN_SYMBOL_TARK,
    MAIN_SYMBOL_CLERGY,
    MAIN_SYMBOL_PARCHMENT,
    MAIN_SYMBOL_GOLD_BADGE,
    MAIN_SYMBOL_MONEY,
    MAIN_SYMBOL_GREEN_HAT,
    MAIN_SYMBOL_APPLE,
    MAIN_SYMBOL_SCATTER,
    MAIN_SYMBOL_GOLD_ARROW,
    MAIN_SYMBOL_WILD,
    MAIN_SYMBOL_WILD_TOVARIN,  // the first three, made wild by medals
    MAIN_SYMBOL_WILD_LITTLE_JOHN,
    MAIN_SYMBOL_WILD_TARK
  };

  static constexpr int32_t kGameID = 3215, kLines = 15, kFreeTimes = 10;
  static constexpr const char* kGameName = "PX_Tovarin";

  // The rows that the lines run through, reel by reel; 0 is the top row.
  static constexpr const char* kLineRows[kLines] = {"11111", "00000", "22222", "01210", "21012",
                                                    "00122", "22100", "10201", "12021", "01010",
                                                    "21212", "10121", "12101", "02020", "20202"};
};

struct pX21_ThemeSetting {
  int32_t m_iRatio = 1, m_iMaxBet = 0, m_iMinLineBet = 0, m_iMaxLineBet = 0, m_iMaxGate = 0, m_iMinGate = 0;
  std::vector<int32_t> m_vecLineBetRange;
  std::vector<pX_PJPLevel> m_pjpLevel;
  FIELDS(m_iRatio, m_iMaxBet, m_iMinLineBet, m_iMaxLineBet, m_iMaxGate, m_iMinGate, m_vecLineBetRange, m_pjpLevel)
};

struct pX21_GameOdds {
  int32_t m_iOdds5Symbol = 0, m_iOdds4Symbol = 0, m_iOdds3Symbol = 0;
  FIELDS(m_iOdds5Symbol, m_iOdds4Symbol, m_iOdds3Symbol)
};

struct pX21_GameSetting {
  std::vector<pX21_GameOdds> m_vecMainSymbolOdds;
  FIELDS(m_vecMainSymbolOdds)
};

struct pX21_RecoverData {
  int32_t m_iStatus = 0;
  std::vector<int32_t> m_vecMainReelFace;
  int32_t m_iCurLineBet = 0, m_iCurSelectLine = 0, m_iCurTotalBet = 0, m_iMainTotalWin = 0;
  int32_t m_iFreeWin = 0, m_iRemainingFreeTimes = 0;
  uncounted::JackpotRecovery jackpot;
  FIELDS(m_iStatus, m_vecMainReelFace, m_iCurLineBet, m_iCurSelectLine, m_iCurTotalBet, m_iMainTotalWin, m_iFreeWin,
         m_iRemainingFreeTimes, jackpot)
};

struct pX21_WinLine {
  int32_t m_iLineIndex = 0, m_iLineWinValue = 0;
  std::vector<uint8_t> m_vecSymbolWin;  // by reel: other than 0 where the line's cell is part of the win
  FIELDS(m_iLineIndex, m_iLineWinValue, m_vecSymbolWin)
};

struct pX21_SpinAck {
  int32_t m_iNextStatus = 0, m_iTotalWin = 0;
  std::vector<int32_t> m_vecFirstReelFace;
  std::vector<int32_t> m_vecMainReelFace;  // with a gold arrow on the last reel: which shot turns the cell wild
  std::vector<pX21_WinLine> m_vecWinLines;
  FIELDS(m_iNextStatus, m_iTotalWin, m_vecFirstReelFace, m_vecMainReelFace, m_vecWinLines)
};

struct pX21_FreeWinData {  // one step of a cascade
  std::vector<int32_t> m_vecMainReelFace;
  std::vector<pX21_WinLine> m_vecWinLines;
  FIELDS(m_vecMainReelFace, m_vecWinLines)
};

struct pX21_FreeSpinAck {
  int32_t m_iNextStatus = 0, m_RemainingFreeTimes = 0, m_iThisWin = 0, m_iFreeTotalWin = 0, m_iTotalWin = 0;
  int8_t m_cFreeWinFree = 0;
  std::vector<pX21_FreeWinData> m_vecFreeWinData;
  FIELDS(m_iNextStatus, m_RemainingFreeTimes, m_iThisWin, m_iFreeTotalWin, m_iTotalWin, m_cFreeWinFree,
         m_vecFreeWinData)
};
