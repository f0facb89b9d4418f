#pragma once

#include "framework/game/jackpot/pjp_level.h"
#include "games/slots/common/rules/reel_records.h"
#include "games/slots/sorvil/rules/protocol.h"

// Sorvil's records in wire order, behind result and counter. Faces have the servers' order: row by row from the bottom.
namespace Sorvil {

struct Struct_ThemeSetting {
  int32_t m_iRatio = 1, m_iMaxBalance = 0, m_iMinBalance = 0, m_iMaxLineBet = 0, m_iMinLineBet = 0;
  std::vector<int32_t> m_vecBetLevel;
  FIELDS(m_iRatio, m_iMaxBalance, m_iMinBalance, m_iMaxLineBet, m_iMinLineBet, m_vecBetLevel)
};

struct Struct_SymbolOdds {  // for five reels, four and three
  std::vector<uint32_t> m_vecOdds;
  FIELDS(m_vecOdds)
};

struct Struct_GameSetting {
  std::vector<Struct_SymbolOdds> m_vecMainSymbolOdds;  // by symbol
  Struct_SymbolOdds m_stScatterOdds;
  FIELDS(m_vecMainSymbolOdds, m_stScatterOdds)
};

struct Struct_RecoverData {
  int32_t m_iState = ENUM_STATE_MAIN;
  std::vector<uint8_t> m_vecBeforeReeltMatrix, m_vecAfterReeltMatrix, m_vecLineLocation;
  int32_t m_iMainGameBet = 0;  // for a line
  int32_t m_iTotalWin = 0, m_iRemainingFreeTimes = 0, m_iCurrentFreeTimes = 0, m_iTotalFreeTimes = 0;
  FIELDS(m_iState, m_vecBeforeReeltMatrix, m_vecAfterReeltMatrix, m_vecLineLocation, m_iMainGameBet, m_iTotalWin,
         m_iRemainingFreeTimes, m_iCurrentFreeTimes, m_iTotalFreeTimes)
};

struct Struct_JPSettings {
  int32_t m_iJPMode = 0;
  std::vector<pX_PJPLevel> m_pjpLevel;
  std::vector<int32_t> m_vecJPBroadcastValue;
  FIELDS(m_iJPMode, m_pjpLevel, m_vecJPBroadcastValue)
};

struct Cmd_JoinLobbyCompleted {
  int32_t m_iIniCommandCnt = 0, m_iResetCommandCnt = 0;
  Struct_ThemeSetting m_stThemeSettings;
  Struct_GameSetting m_stGameSettings;
  Struct_RecoverData m_stRecoverData;
  std::vector<Slot_ReelData> m_vecMainReel;
  Struct_JPSettings m_sJPSetting;
  FIELDS(m_iIniCommandCnt, m_iResetCommandCnt, m_stThemeSettings, m_stGameSettings, m_stRecoverData, m_vecMainReel,
         m_sJPSetting)
};

struct Struct_LineInfo {  // by the row of the first reel on which the ways start, the bottom one first
  std::vector<uint8_t> m_ubLineSymbol;
  std::vector<int32_t> m_iLineOdds, m_iLineNum, m_iLineCnt, m_iLineWin;  // all odds, the longest, how many
  std::vector<uint8_t> m_iLineLocation;                                  // by cell: a WinFlag
  FIELDS(m_ubLineSymbol, m_iLineOdds, m_iLineNum, m_iLineCnt, m_iLineWin, m_iLineLocation)
};

struct Cmd_MainGameSpinAck {
  int32_t m_iTotalWin = 0;
  std::vector<uint8_t> m_vecBeforeReelMatrix, m_vecAfterReelMatrix;  // the symbols, and those that arrows add
  uint8_t m_bHitFreeGame = 0;
  int32_t m_iFreeTimes = 0, m_iScatterOdds = 0, m_iScatterNum = 0;
  uint32_t m_uiScatterWin = 0;
  Struct_LineInfo m_sLineInfo;
  FIELDS(m_iTotalWin, m_vecBeforeReelMatrix, m_vecAfterReelMatrix, m_bHitFreeGame, m_iFreeTimes, m_iScatterOdds,
         m_iScatterNum, m_uiScatterWin, m_sLineInfo)
};

struct Cmd_FreeGameSpinAck {
  int32_t m_iTotalFreeTimes = 0, m_iCurrentFreeTimes = 0, m_iTotalWin = 0;  // the win of this spin alone
  std::vector<uint8_t> m_vecBeforeReelMatrix, m_vecAfterReelMatrix;
  int32_t m_iScatterOdds = 0, m_iScatterNum = 0;
  uint32_t m_uiScatterWin = 0;
  Struct_LineInfo m_sLineInfo;
  FIELDS(m_iTotalFreeTimes, m_iCurrentFreeTimes, m_iTotalWin, m_vecBeforeReelMatrix, m_vecAfterReelMatrix,
         m_iScatterOdds, m_iScatterNum, m_uiScatterWin, m_sLineInfo)
};

}  // namespace Sorvil
