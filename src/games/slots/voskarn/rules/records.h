#pragma once

#include "framework/game/jackpot/pjp_level.h"
#include "games/slots/common/rules/reel_records.h"

// Voskarn's protocol, with the records in wire order. Requests begin with the counter, answers with a result (one of
// slot::ErrorCode) and that counter. Faces are sent in the order of the reels.
struct Vkrn_Protocol {
  enum Command : uint8_t {
    G2U_JOIN_LOBBY_COMPLETE = 11,  // a result and a Vkrn_JoinData
    G2U_MAINGAME_SPIN_ACK = 111,
    G2U_MAINGAME_SETTLE_ACK = 112,  // the GameState
    G2U_FREEGAME_START_ACK = 120,   // the GameState, and how many free games there are
    G2U_FREEGAME_SPIN_ACK = 121,
    G2U_FREEGAME_SETTLE_ACK = 122,  // the GameState
    G2U_JPGAME_START_ACK = 140,
    G2U_JPGAME_SPIN_ACK = 141,
    G2U_JPGAME_SETTLE_ACK = 142,
    G2U_BROADCAST_JP_ACK = 143,
    U2G_MAINGAME_SPIN_REQ = 211,  // the line bet
    U2G_MAINGAME_SETTLE_REQ = 212,
    U2G_FREEGAME_START_REQ = 220,  // the FreeMode, in one byte
    U2G_FREEGAME_SPIN_REQ = 221,
    U2G_FREEGAME_SETTLE_REQ = 222,
    U2G_JPGAME_START_REQ = 240,
    U2G_JPGAME_SPIN_REQ = 241,
    U2G_JPGAME_SETTLE_REQ = 242,
    U2G_CHEAT_REQ = 251  // a key, and no counter
  };
  enum GameState : int32_t { GAME_STU_MAINGAME, GAME_STU_FREESTART, GAME_STU_FREEGAME, GAME_STU_JPGAME = 4 };
  enum SymbolID : uint8_t { Nine, Ten, J, Q, K, A, MoneyBag, Tortoise, Fish, Lion, Bird, Wild, Scatter };
  // It is the wild's colour, too: green outside the free games.
  enum FreeMode : int32_t { WaitSelect = -2, None, White, Red, Black, Blue, Gold, Green };

  static constexpr int32_t kGameID = 3227, kLines = 25;
  static constexpr const char* kGameName = "PX_Voskarn";
};

struct pX51_ThemeSetting {
  int32_t m_iRatio = 1, m_iMaxBalance = 0, m_iMinBalance = 0, m_iMaxLineBet = 0, m_iMinLineBet = 0;
  std::vector<int32_t> m_vecBetLevel;
  std::vector<pX_PJPLevel> m_vecPJPLevel;
  std::vector<int32_t> m_vecJPBroadcastValue;
  FIELDS(m_iRatio, m_iMaxBalance, m_iMinBalance, m_iMaxLineBet, m_iMinLineBet, m_vecBetLevel, m_vecPJPLevel,
         m_vecJPBroadcastValue)
};

struct pX51_RecoverData {
  int32_t m_iState = 0;
  slot::Face m_vecMainMatrix, m_vecLastMatrix;
  int32_t m_iMainGameBet = 0;  // for a line
  int32_t m_iTotalWin = 0, m_iTotalFreeTimes = 0, m_iFreeGameRunCnt = 0;
  uint8_t m_cSelectFreeGame = 0;
  FIELDS(m_iState, m_vecMainMatrix, m_vecLastMatrix, m_iMainGameBet, m_iTotalWin, m_iTotalFreeTimes, m_iFreeGameRunCnt,
         m_cSelectFreeGame)
};

struct pX51_GameOdds {
  int32_t m_iOdds5Symbol = 0, m_iOdds4Symbol = 0, m_iOdds3Symbol = 0;
  FIELDS(m_iOdds5Symbol, m_iOdds4Symbol, m_iOdds3Symbol)
};

struct pX51_GameSetting {
  std::vector<pX51_GameOdds> m_vecMainSymbolOdds;  // by symbol
  FIELDS(m_vecMainSymbolOdds)
};

using pX51_ReelData = Slot_ReelData;
struct pX51_ReelInfo {
  std::vector<pX51_ReelData> m_vecMainGameReel;
  FIELDS(m_vecMainGameReel)
};

struct pX51_LineInfo {
  uint8_t m_cSymbolIndex = 0;
  int32_t m_iWinLines = 0;  // how many reels from the left it reaches
  int32_t m_iOdds = 0, m_iLineWin = 0;
  FIELDS(m_cSymbolIndex, m_iWinLines, m_iOdds, m_iLineWin)
};

struct Vkrn_JoinData {
  pX51_ThemeSetting m_ThemeSetting;
  int32_t m_iIniCommandCnt = 0, m_iResetCommandCnt = 0;
  pX51_RecoverData m_RecoverData;
  pX51_GameSetting m_GameSetting;
  pX51_ReelInfo m_ReelInfo;
  int32_t m_iJpMode = 0;
  FIELDS(m_ThemeSetting, m_iIniCommandCnt, m_iResetCommandCnt, m_RecoverData, m_GameSetting, m_ReelInfo, m_iJpMode)
};

struct Vkrn_MainSpinAck {
  int32_t m_iState = 0, m_iWin = 0;
  slot::Face m_vecReelMatrix;
  std::vector<pX51_LineInfo> m_vecLineInfo;
  FIELDS(m_iState, m_iWin, m_vecReelMatrix, m_vecLineInfo)
};

struct Vkrn_FreeSpinAck {
  int32_t m_iState = 0, m_iFreeGameTotalCnt = 0, m_iFreeGameRunCnt = 0, m_iHitFreeTimes = 0;
  int32_t m_iTotalWin = 0;                        // of this spin, with its feature
  int32_t m_iFeatureWin = 0, m_iFeatureOdds = 0;  // of the money bags
  int32_t m_iWildOdds = 0;                        // 0: no wild has multiplied
  slot::Face m_vecReelMatrix;
  std::vector<pX51_LineInfo> m_vecLineInfo;
  FIELDS(m_iState, m_iFreeGameTotalCnt, m_iFreeGameRunCnt, m_iHitFreeTimes, m_iTotalWin, m_iFeatureWin, m_iFeatureOdds,
         m_iWildOdds, m_vecReelMatrix, m_vecLineInfo)
};
