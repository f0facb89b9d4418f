#pragma once

#include "framework/game/jackpot/pjp_level.h"
#include "games/slots/common/rules/reel_records.h"
#include "games/slots/pelmora/rules/protocol.h"

// What Pelmora's server says, in wire order.

struct pX20_ThemeSetting {
  uint16_t Ratio = 1;
  std::vector<uint16_t> BetLevel;  // line bets
  int32_t MaxGate = 0, MinGate = 0;
  std::vector<int32_t> m_vJpValueList;
  std::vector<pX_PJPLevel> m_pjpLevel;
  FIELDS(Ratio, BetLevel, MaxGate, MinGate, m_vJpValueList, m_pjpLevel)
};

struct pX20_WinLine {  // an answer has one for each line, in their order
  int32_t Extra = 0, LineNum = 0, Odds = 0, LineWin = 0;
  std::vector<uint8_t> WinPos;  // by reel; slot::kNoCell where the line has not won
  FIELDS(Extra, LineNum, Odds, LineWin, WinPos)
};

struct Pelmora_JoinAck {
  pX20_ThemeSetting m_themeSetting;
  uint8_t nextStatus = Pelmora_Protocol::GAME_STU_MAINGAME;
  int16_t MainGameBet = 0;  // the line bet of a fever that goes on
  std::vector<uint8_t> MainSymbolFace;
  uint8_t AllSameSymbol = 0;
  uint32_t AllSameOdds = 0, AllSameWin = 0, Win = 0;
  uint8_t FeverRound = 0, FeverSymbolNum = 0;
  uint32_t FeverRabbitOdds = 0, FeverRabbitIndex = 0;
  std::vector<pX20_WinLine> WinLineInfo;
  std::vector<uint8_t> LastMainSymbolFace;
  int32_t JpMode = 0;
  FIELDS(m_themeSetting, nextStatus, MainGameBet, MainSymbolFace, AllSameSymbol, AllSameOdds, AllSameWin, Win,
         FeverRound, FeverSymbolNum, FeverRabbitOdds, FeverRabbitIndex, WinLineInfo, LastMainSymbolFace, JpMode)
};

struct Pelmora_SpinAck {
  uint8_t nextStatus = Pelmora_Protocol::GAME_STU_MAINGAME;
  std::vector<uint8_t> MainSymbolFace;      // as drawn
  std::vector<uint8_t> LastMainSymbolFace;  // after the cat, on which the reels stop
  std::vector<uint8_t> AllSameSymbolFace;   // after the fire cat
  std::vector<pX20_WinLine> WinLineInfo, WinLineInfoAllSame;
  uint8_t FireCatSymbol = 0, AllSameSymbol = 0;
  uint32_t AllSameOdds = 0, AllSameWin = 0;  // where all fifteen are the same
  uint32_t Win = 0;                          // in all
  uint8_t FeatureFlag = 0;
  uint32_t FeverRabbitIndex = 0, FeverRabbitOdds = 0;
  FIELDS(nextStatus, MainSymbolFace, LastMainSymbolFace, AllSameSymbolFace, WinLineInfo, WinLineInfoAllSame,
         FireCatSymbol, AllSameSymbol, AllSameOdds, AllSameWin, Win, FeatureFlag, FeverRabbitIndex, FeverRabbitOdds)
};

struct Pelmora_FeverSpinAck {
  uint8_t nextStatus = Pelmora_Protocol::GAME_STU_MAINGAME;
  uint8_t FeverRound = 0;  // from 0
  std::vector<uint8_t> MainSymbolFace;
  uint8_t AllSameSymbol = 0;
  uint32_t AllSameOdds = 0, Win = 0;
  uint8_t FeverSymbolNum = 0;
  uint32_t FeverRabbitOdds = 0;  // what the next watch shows
  std::vector<pX20_WinLine> WinLineInfo;
  FIELDS(nextStatus, FeverRound, MainSymbolFace, AllSameSymbol, AllSameOdds, Win, FeverSymbolNum, FeverRabbitOdds,
         WinLineInfo)
};
