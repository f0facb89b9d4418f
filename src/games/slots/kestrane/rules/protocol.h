#pragma once

#include "framework/game/core/result_codes.h"
#include "games/slots/common/rules/line_slot_protocol.h"

// Kestrane's commands, and their records with the fields in wire order. A request begins with the command count, its
// answer with a result and that count. Faces and masks travel in the servers' order.
namespace Kestrane {

constexpr int32_t kGameID = 3271;
constexpr const char* kGameName = "PX_Kestrane";
constexpr int32_t kBaseValue = 50;  // line bets in a total bet

enum Command : uint8_t {
  JOIN_LOBBY_COMPLETE = 0,
  REEL_INFO = 1,
  MUSTHITBY_JP_SETTING = 2,
  MAINGAME_SPIN = 10,
  MAINGAME_SETTLE = 11,
  FREEGAME_START = 20,
  FREEGAME_SPIN = 21,
  FREEGAME_SETTLE = 22,
  JPGAME_START = 30,
  JPGAME_SPIN = 31,
  JPGAME_SETTLE = 32,
  MUSTHITBY_JPGAME_SPIN = 40,
  MUSTHITBY_JPGAME_SETTLE = 41,  // its next status is one byte
  CHEAT = 100,                   // without a count
  BROADCAST_JP = 200,
  BROADCAST_MUSTHITBY_JP = 201,
  BROADCAST_MUSTHITBY_JP_WINNER_LIST = 202,
};

enum PlayerState : int32_t {
  PLAYER_STATE_MAINGAME,
  PLAYER_STATE_FREEGAME_START,
  PLAYER_STATE_FREEGAME_SPIN,
  PLAYER_STATE_QMRJPGAME,
  GAME_STU_MUSTHITJPGAME
};

using Result = game_result::ErrorCode;
using enum game_result::ErrorCode;

enum SymbolNum : uint8_t { Wild, Boat, Car, Ring, Watch, Gold, A, K, Q, J, Ten, Scatter };

enum CheatKey : int32_t {
  NO_CHEATKEY,
  CHEATKEY_10,
  CHEATKEY_20,
  CHEATKEY_30,
  CHEATKEY_50,
  CHEATKEY_SCATTER5,
  CHEATKEY_SCATTER6,
  CHEATKEY_SCATTER7,
  CHEATKEY_FreeToFree,
  CHEATKEY_FreeToFreeMax,
  CHEATKEY_5Line,
  CHEATKEY_NOWIN,
  CHEATKEY_MAX,
  CHEATKEY_MUST_JP = 3293
};

struct Ksn_ThemeInfo {
  int32_t m_iMinGate = 0, m_iMaxGate = 0, m_iRatio = 1, m_iMinLineBet = 0, m_iMaxLineBet = 0;
  std::vector<int32_t> m_vecLineBetRange;
  FIELDS(m_iMinGate, m_iMaxGate, m_iRatio, m_iMinLineBet, m_iMaxLineBet, m_vecLineBetRange)
};

struct Ksn_GameSettings {
  std::vector<std::vector<int32_t>> m_vecMainSymbolOdds;  // by symbol: for five, four and three
  int32_t m_iFreeTimes = 0;
  FIELDS(m_vecMainSymbolOdds, m_iFreeTimes)
};

struct Ksn_RecoverData {
  int32_t m_iNextGameStatus = 0, m_iCurLineBet = 0, m_iCurTotalBet = 0;
  int32_t m_iFreeCurrentRunTimes = 0, m_iFreeTotalTimes = 0, m_iTotalWin = 0, m_iFreeMultiple = 0;
  slot::Face m_vecMainReelFace, m_vec_ucReelMatix;  // the second: of the last spin, main or free
  FIELDS(m_iNextGameStatus, m_iCurLineBet, m_iCurTotalBet, m_iFreeCurrentRunTimes, m_iFreeTotalTimes, m_iTotalWin,
         m_iFreeMultiple, m_vecMainReelFace, m_vec_ucReelMatix)
};

struct Ksn_JoinAck {
  int32_t m_iResetCommandCnt = 0;
  Ksn_ThemeInfo m_ThemeInfo;
  Ksn_GameSettings m_GameSettings;
  Ksn_RecoverData m_RecoverData;
  line_slots::JPSetting m_JpSetting;
  std::vector<pX_PJPLevel> m_vecPJPLevel_QMR;
  FIELDS(m_iResetCommandCnt, m_ThemeInfo, m_GameSettings, m_RecoverData, m_JpSetting, m_vecPJPLevel_QMR)
};

struct Ksn_ReelInfo {
  std::vector<std::vector<int8_t>> m_vecMainGameReel, m_vecFreeGameReel;
  FIELDS(m_vecMainGameReel, m_vecFreeGameReel)
};

struct Ksn_LineInfo {  // all wins of one symbol
  uint8_t m_iSynbolIndex = 0;
  int32_t m_iLineCount = 0, m_iWinLines = 0, m_iOdds = 0, m_iLineWin = 0;  // its ways, and their length
  FIELDS(m_iSynbolIndex, m_iLineCount, m_iWinLines, m_iOdds, m_iLineWin)
};

struct Ksn_Hand {  // how both spin answers end
  slot::Face m_vecReelFace;
  std::vector<Ksn_LineInfo> m_vecLineInfo;
  std::vector<uint8_t> m_vecWinSymbol;  // 1: that cell belongs to a win
  FIELDS(m_vecReelFace, m_vecLineInfo, m_vecWinSymbol)
};

struct Ksn_FreeCounts {  // how a free spin's answer begins
  int32_t m_iFreeCurrentRunTimes = 0, m_iFreeTotalTimes = 0, m_iAddFreeTimes = 0;
  int32_t m_iFreeSingleGameWin = 0, m_iFreeAccumulateWin = 0, m_iFreeMultiple = 0;
  FIELDS(m_iFreeCurrentRunTimes, m_iFreeTotalTimes, m_iAddFreeTimes, m_iFreeSingleGameWin, m_iFreeAccumulateWin,
         m_iFreeMultiple)
};

}  // namespace Kestrane
