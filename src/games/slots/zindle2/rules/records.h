#pragma once

#include "engine/core/fields.h"
#include "framework/game/jackpot/pjp_level.h"
#include "games/slots/common/rules/face.h"
#include "games/slots/common/rules/refusals.h"

// Zindle 2's protocol, with the records in wire order. Requests end with the counter. Faces are sent in the order of
// the reels.
struct ZDL2_Protocol {
  enum Command : uint8_t {
    ZD2_G2U_JOIN_LOBBY_COMPLETE = 11,   // a result and a ZDL2_JoinData
    ZD2_G2U_MAINGAME_SPIN_ACK = 101,    // a pX48_CommandResult, a ZDL2_Spin, and in one byte whether it is a mystery
    ZD2_G2U_FREEGAME_SPIN_ACK = 102,    // before that byte: how many free games there are, and how many are played
    ZD2_G2U_MAINGAME_SETTLE_ACK = 111,  // the counter alone
    ZD2_G2U_FREEGAME_SETTLE_ACK = 112,
    ZD2_G2U_JPGAME_START_ACK = 140,
    ZD2_G2U_JPGAME_SPIN_ACK = 141,
    ZD2_G2U_JPGAME_SETTLE_ACK = 142,
    ZD2_G2U_BROADCAST_JP_ACK = 143,
    ZD2_U2G_MAINGAME_SPIN_REQ = 201,  // the line bet, in two bytes
    ZD2_U2G_FREEGAME_SPIN_REQ = 202,
    ZD2_U2G_MAINGAME_SETTLE_REQ = 211,
    ZD2_U2G_FREEGAME_SETTLE_REQ = 212,
    ZD2_U2G_JPGAME_START_REQ = 240,
    ZD2_U2G_JPGAME_SPIN_REQ = 241,
    ZD2_U2G_JPGAME_SETTLE_REQ = 242,
    ZD2_U2G_CHEAT_REQ = 251  // a key in two bytes, and no counter
  };
  using enum slot::refusal::Code;
  enum GameState : uint8_t { GAME_STU_MAINGAME, GAME_STU_FREEGAME, GAME_STU_JPGAME = 4 };
  enum Symbol : uint8_t {
    GAME_SYMBOL_FAGOLD,
    GAME_SYMBOL_FASILVER,
    GAME_SYMBOL_GODTSAI,
    GAME_SYMBOL_GODFU,
    GAME_SYMBOL_BOY,
    GAME_SYMBOL_GIRL,
    GAME_SYMBOL_DRUM,
    GAME_SYMBOL_JADE,
    GAME_SYMBOL_CRACKER,
    GAME_SYMBOL_COIN,
    GAME_SYMBOL_SCATTER,
    GAME_SYMBOL_FAPURPLE,
    kNoSymbol
  };

  static constexpr int32_t kGameID = 3224, kLines = 9;
};

struct pX48_CommandResult {
  int16_t m_swResult = 0;
  int32_t m_iCommandCnt = 0;
  FIELDS(m_swResult, m_iCommandCnt)
};

struct pX48_ThemeInfo {
  uint16_t m_Ratio = 1;
  std::vector<uint16_t> m_vecLineBetRange;
  int32_t m_maxGate = 0, m_minGate = 0;
  FIELDS(m_Ratio, m_vecLineBetRange, m_maxGate, m_minGate)
};

struct pX48_GameOdds {
  int32_t m_iOdds5Syb = 0, m_iOdds4Syb = 0, m_iOdds3Syb = 0;  // times the line bet
  int32_t m_iOddsAllSame = 0;                                 // times the total bet
  FIELDS(m_iOdds5Syb, m_iOdds4Syb, m_iOdds3Syb, m_iOddsAllSame)
};

struct pX48_GameSetting {
  std::vector<pX48_GameOdds> m_vecMainSymbolOdds;  // by symbol
  FIELDS(m_vecMainSymbolOdds)
};

struct ZDL2_JoinData {
  uint8_t mStatusNext = 0;
  slot::Face mMainReelFace, mCopyForMainFace;
  int32_t mLineBet = 0, mFGTimesTotal = 0, mFGTimesAlreadyRun = 0, mTotalGameWin = 0;
  pX48_ThemeInfo mThemeInfo;
  pX48_GameSetting m_GameSetting;
  std::vector<pX_PJPLevel> m_vecPJPLevel;
  std::vector<int32_t> m_vecJPBroadcastValue;
  int32_t m_iIniCommandCnt = 0, m_iResetCommandCnt = 0, m_iJpMode = 0;
  FIELDS(mStatusNext, mMainReelFace, mCopyForMainFace, mLineBet, mFGTimesTotal, mFGTimesAlreadyRun, mTotalGameWin,
         mThemeInfo, m_GameSetting, m_vecPJPLevel, m_vecJPBroadcastValue, m_iIniCommandCnt, m_iResetCommandCnt,
         m_iJpMode)
};

struct ZDL2_Spin {
  uint8_t State = 0;
  slot::Face vecMainFace, vecLastMainFace;  // as drawn, and after all changes: that one is paid
  std::vector<uint8_t> vecWildData;         // by cell: 0, or how the purple fa there is cut
  // The nine lines from the left, then from the right.
  std::vector<uint16_t> vecLineOdds;
  std::vector<int32_t> vecLineWin;
  std::vector<uint8_t> vecLineWinNum, vecLineWinSymbol;
  int32_t TotalLineWin = 0, TotalAllSameWin = 0, TotalWin = 0, HitFreeTimes = 0;
  FIELDS(State, vecMainFace, vecLastMainFace, vecWildData, vecLineOdds, vecLineWin, vecLineWinNum, vecLineWinSymbol,
         TotalLineWin, TotalAllSameWin, TotalWin, HitFreeTimes)
};
