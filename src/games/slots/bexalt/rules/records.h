#pragma once

#include "engine/core/fields.h"

// Bexalt's protocol: answers begin with a result in four bytes, 0 for a success, and have the number of their request.
// Amounts are the server's units; times the theme's ratio they are the player's credits.
struct Bexalt_Protocol {
  enum Command : uint8_t {
    BX_G2U_JOIN_LOBBY_COMPLETE = 0,
    BX_U2G_SPIN_REQ = 10,  // the total bet
    BX_U2G_SPIN_SETTLE_REQ = 11,
    BX_U2G_FREE_REQ = 30,
    BX_U2G_FREE_SETTLE_REQ = 31,
    BX_U2G_SUN_TEMPLE_REQ = 40,  // which button is picked
    BX_U2G_SUN_TEMPLE_SETTLE_REQ = 41,
    BX_U2G_CHEAT_REQ = 100  // a key
  };
  enum Result : int32_t {
    RESULT_SUCCESSFUL = 0,
    SPIN_FAILED_UNKNOWN = -1,
    SPIN_FAILED_OVER_MAXBET = -2,
    SPIN_FAILED_MINUS_BET = -3,
    SPIN_FAILED_LESS_MINBET = -4,
    RESULT_STATE_ERROR = -5,
    CHARGE_FAILED_UNKNOWN = -10,
    CHARGE_FAILED_INSUFFICIENT_CREDIT = -11,
    FREE_FAILED_UNKNOWN = -30,
    SUNTEMPLE_FAILED_UNKNOWN = -40
  };

  static constexpr int32_t kGameID = 3204;
  static constexpr const char* kGameName = "PX_Bexalt";
};

enum BX_GameState : int32_t { BX_GAME_STATE_MAIN = 0, BX_GAME_STATE_FREE = 2, BX_GAME_STATE_SUN_TEMPLE = 3 };

struct pX16_ThemeSetting {
  int32_t m_iRatio = 0, m_iMaxBet = 0, m_iMinBet = 0, m_iMaxGate = 0, m_iMinGate = 0, m_iDoubleMaxBet = 0;
  std::vector<uint16_t> m_vecLineBetRange;
  int32_t m_iIdleTime = 0;
  FIELDS(m_iRatio, m_iMaxBet, m_iMinBet, m_iMaxGate, m_iMinGate, m_iDoubleMaxBet, m_vecLineBetRange, m_iIdleTime)
};

struct pX16_GameSetting {
  std::vector<int32_t> m_vecMainSymbolOdds;  // of three on a line, from frog to eagle: times the line bet
  std::vector<int32_t> m_vecDoubleGameOdds;
  std::vector<int32_t> m_vecHoldGameOdds;  // of a board full of them, times the total bet
  int32_t m_iScatterOdds = 0;
  FIELDS(m_vecMainSymbolOdds, m_vecDoubleGameOdds, m_vecHoldGameOdds, m_iScatterOdds)
};

struct pX16_WinLine {
  int32_t m_lineIndex = 0, m_lineWin = 0;
  FIELDS(m_lineIndex, m_lineWin)
};

struct pX16_MainGameSpin {
  int32_t m_iNextGameState = BX_GAME_STATE_MAIN;
  int32_t m_iHoldSymbol = -1;  // that fills the whole board
  int32_t m_iBonusTotalTimes = 0, m_iWin = 0;
  std::vector<int32_t> m_vecMainSymbols, m_vecSpecialSymbols;  // the centre last; the cells that a sun calls
  std::vector<pX16_WinLine> m_vecWinLines;
  int32_t m_iScatterOdds = 0;
  FIELDS(m_iNextGameState, m_iHoldSymbol, m_iBonusTotalTimes, m_iWin, m_vecMainSymbols, m_vecSpecialSymbols,
         m_vecWinLines, m_iScatterOdds)
};

struct pX16_FreeGame {
  int32_t m_iNextGameState = BX_GAME_STATE_MAIN, m_iHoldSymbol = -1;
  int32_t m_iTotalTimes = 0, m_iRemainingTimes = 0, m_iTotalWin = 0, m_iThisWin = 0;
  std::vector<int32_t> m_vecMainSymbols;
  std::vector<pX16_WinLine> m_vecWinLines;
  FIELDS(m_iNextGameState, m_iHoldSymbol, m_iTotalTimes, m_iRemainingTimes, m_iTotalWin, m_iThisWin, m_vecMainSymbols,
         m_vecWinLines)
};

struct pX16_SunTemple {
  int32_t m_iNextGameState = BX_GAME_STATE_MAIN, m_iTotalWin = 0, m_iThisWin = 0;
  int32_t m_iSunTempleLevel = 0;  // the floor after this pick; 3: only the last reward is to come
  int32_t m_iSymbol = 0;
  std::vector<int32_t> m_vecSunTempleButton;
  FIELDS(m_iNextGameState, m_iTotalWin, m_iThisWin, m_iSunTempleLevel, m_iSymbol, m_vecSunTempleButton)
};

struct pX16_RecoverData {
  int32_t m_iGameState = BX_GAME_STATE_MAIN;
  std::vector<int32_t> m_vecLastMainSymbols, m_vecSpecialSymbols;
  int32_t m_iLastLineBet = 0, m_iLastTotalWin = 0, m_iTotalTimes = 0, m_iRemainingTimes = 0, m_iSunTempleLevel = 0;
  std::vector<int32_t> m_vecSunTempleButton;
  int32_t m_iHitHoldSymbol = -1;
  FIELDS(m_iGameState, m_vecLastMainSymbols, m_vecSpecialSymbols, m_iLastLineBet, m_iLastTotalWin, m_iTotalTimes,
         m_iRemainingTimes, m_iSunTempleLevel, m_vecSunTempleButton, m_iHitHoldSymbol)
};
