#pragma once

#include "framework/game/jackpot/pjp_level.h"
#include "net/wire/serializer.h"

// The commands and records of the slots whose bowl opens for a game of twelve eggs. An answer has the number of its
// request, and all but the broadcast and the test key's begin with a bowl::ErrorCode.
namespace egg_bowl {

enum Command : uint8_t {
  JOIN_LOBBY_COMPLETE = 0,
  MAINGAME_SPIN = 10,
  CHARGE_FAILED = 11,
  MAINGAME_SETTLE = 13,
  FREEGAME_SPIN = 20,
  FREEGAME_SETTLE = 21,
  JPGAME_SPIN = 30,
  JPGAME_SETTLE = 31,
  SHARED_JPGAME_START = 50,
  SHARED_JPGAME_SPIN = 51,
  SHARED_JPGAME_SETTLE = 52,
  SHARED_BROADCAST_JP = 53,
  CHEAT = 100,
  ALIVE = 101,  // is not answered
  BROADCAST_JP = 102,
};

enum PlayerState : uint8_t {
  PLAYER_STATE_MAINGAME = 0,
  PLAYER_STATE_FREEGAME = 1,
  PLAYER_STATE_JPGAME = 4,
  PLAYER_STATE_QMRJPGAME = 5
};

enum SymbolNum : int32_t {
  GoldChicken,
  GoldJade,
  GoldIngot,
  GoldFirecracker,
  Chicken,
  Jade,
  Ingot,
  Firecracker,
  Coin,
  A,
  K,
  Q,
  J,
  Ten,
  Nine,
  Wild,
  Scatter,
  kSymbols
};

constexpr int32_t kLevelWithoutEggs = 1;  // of the base bet: it wins the one jackpot that it has opened

struct ThemeInfo {
  int32_t m_iRatio = 0, m_iMaxBet = 0, m_iMinBaseBet = 0, m_iMaxBaseBet = 0, m_iMinLineBet = 0, m_iMaxLineBet = 0;
  int32_t m_iMaxGate = 0, m_iMinGate = 0;
  std::vector<int32_t> m_vecBaseBetRange, m_vecLineBetRange;
  std::vector<pX_PJPLevel> m_pjpLevel;
  FIELDS(m_iRatio, m_iMaxBet, m_iMinBaseBet, m_iMaxBaseBet, m_iMinLineBet, m_iMaxLineBet, m_iMaxGate, m_iMinGate,
         m_vecBaseBetRange, m_vecLineBetRange, m_pjpLevel)
};

struct GameOdds {
  int32_t m_iOdds5Symbol = 0, m_iOdds4Symbol = 0, m_iOdds3Symbol = 0, m_iOdds2Symbol = 0;
  FIELDS(m_iOdds5Symbol, m_iOdds4Symbol, m_iOdds3Symbol, m_iOdds2Symbol)
};

struct GameSettings {
  std::vector<GameOdds> m_vecMainSymbolOdds;                        // by symbol
  int32_t m_iFreeTimes3 = 0, m_iFreeTimes4 = 0, m_iFreeTimes5 = 0;  // for so many scatters
  FIELDS(m_vecMainSymbolOdds, m_iFreeTimes3, m_iFreeTimes4, m_iFreeTimes5)
};

struct RecoverData {
  int32_t m_iStatus = 0;
  std::vector<int32_t> m_vecMainReelFace;
  int32_t m_iCurBaseBet = 0, m_iCurLineBet = 0, m_iCurTotalBet = 0, m_iMainTotalWin = 0;
  int32_t m_iFreeTimes = 0, m_iFreeTotalTimes = 0, m_iFreeAccumulateWin = 0, m_iBowlLv = 0;
  FIELDS(m_iStatus, m_vecMainReelFace, m_iCurBaseBet, m_iCurLineBet, m_iCurTotalBet, m_iMainTotalWin, m_iFreeTimes,
         m_iFreeTotalTimes, m_iFreeAccumulateWin, m_iBowlLv)
};

struct JoinAck {
  ThemeInfo m_ThemeInfo;
  GameSettings m_GameSettings;
  RecoverData m_recoverData;
  std::vector<int32_t> m_curJPBoardValues;
  std::vector<std::vector<int8_t>> m_vecMainGameReel, m_vecFreeGameReel;
  std::vector<pX_PJPLevel> m_vecPJPLevel_QMR;
  std::vector<int32_t> m_vecJPBroadcastValue_QMR;
  int32_t m_iJpMode = 0;
  FIELDS(m_ThemeInfo, m_GameSettings, m_recoverData, m_curJPBoardValues, m_vecMainGameReel, m_vecFreeGameReel,
         m_vecPJPLevel_QMR, m_vecJPBroadcastValue_QMR, m_iJpMode)
};

struct SpinResult {  // begins the answers of both kinds of spin
  int32_t m_iNextStatus = 0, m_iTotalWin = 0, m_iScatterWin = 0;
  std::vector<int32_t> m_vecReelFace, m_vecWinSymbol;
  FIELDS(m_iNextStatus, m_iTotalWin, m_iScatterWin, m_vecReelFace, m_vecWinSymbol)
};

}  // namespace egg_bowl
