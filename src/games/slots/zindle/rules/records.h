#pragma once

#include "engine/core/fields.h"
#include "framework/game/jackpot/pjp_level.h"
#include "games/slots/common/fa/rules/fa_face.h"
#include "games/slots/common/rules/refusals.h"

// Zindle's protocol, with the records in wire order. Faces are sent in the order of the reels.
struct Zindle_Protocol {
  enum Command : uint8_t {
    ZD_G2U_JOIN_LOBBY_COMPLETE = 11,  // a result and a Zindle_JoinData
    ZD_G2U_MUSTHITBY_JP_SETTING_ACK = 21,
    ZD_G2U_MAIN_SPIN_ACK = 101,              // a result and a Zindle_Spin
    ZD_G2U_FREE_SPIN_ACK = 102,              // behind these: how many free games there are, and how many are played
    ZD_G2U_MUSTHITBY_JPGAME_SPIN_ACK = 104,  // a result, the GameState that follows, and the win
    ZD_G2U_MAIN_SETTLE_ACK = 111,            // the settlements have nothing to say
    ZD_G2U_FREE_SETTLE_ACK = 112,
    ZD_G2U_MUSTHITBY_JPGAME_SETTLE_ACK = 114,
    G2U_JPGAME_START_ACK = 140,
    G2U_JPGAME_SPIN_ACK = 141,
    G2U_JPGAME_SETTLE_ACK = 142,
    G2U_BROADCAST_JP_ACK = 143,
    BROADCAST_MUSTHITBY_JP_ACK = 200,
    ZD_U2G_MAIN_SPIN_REQ = 201,  // the line bet in two bytes; the other requests are empty
    BROADCAST_MUSTHITBY_JP_WINNER_LIST_ACK = 201,
    ZD_U2G_FREE_SPIN_REQ = 202,
    ZD_U2G_MUSTHITBY_JPGAME_SPIN_REQ = 204,
    ZD_U2G_MAIN_SETTLE_REQ = 211,
    ZD_U2G_FREE_SETTLE_REQ = 212,
    ZD_U2G_MUSTHITBY_JPGAME_SETTLE_REQ = 214,
    U2G_JPGAME_START_REQ = 240,
    U2G_JPGAME_SPIN_REQ = 241,
    U2G_JPGAME_SETTLE_REQ = 242,
    ZD_U2G_CHEAT_REQ = 251  // a key in two bytes
  };
  using enum slot::refusal::Code;
  enum MustHitError : int16_t {
    ERR_NUM_MUSTHITBY_JP_GET_WIN_WRONG_PLAYER = -10,
    ERR_NUM_MUSTHITBY_JP_GET_WIN_WRONG_STATUS = -11,
    ERR_NUM_MUSTHITBY_JP_GET_WIN_ = -12
  };
  enum GameState : uint8_t {
    GAME_STU_MAINGAME = 1,
    GAME_STU_FREEGAME = 2,
    GAME_STU_JPGAME = 4,
    GAME_STU_MUSTJPGAME = 5
  };

  static constexpr int32_t kGameID = 3213;
  static constexpr const char* kGameName = "PX_Zindle";
};

struct pX13_ThemeInfo {
  uint16_t m_Ratio = 1;
  std::vector<uint16_t> m_vecLineBetRange;
  int32_t m_maxGate = 0, m_minGate = 0;
  std::vector<pX_PJPLevel> m_vecPJPLevel;
  std::vector<int32_t> m_vecJPValue;
  int32_t m_iJpMode = 0;
  FIELDS(m_Ratio, m_vecLineBetRange, m_maxGate, m_minGate, m_vecPJPLevel, m_vecJPValue, m_iJpMode)
};

struct Zindle_Wins {
  // The nine lines from the left, then from the right.
  std::vector<uint16_t> mLineOdds;
  std::vector<int32_t> mLineWins;
  std::vector<uint8_t> mLineNums, mLineSymbol;
  int32_t mTotalLineWin = 0, mTotalAllSameWin = 0;
  FIELDS(mLineOdds, mLineWins, mLineNums, mLineSymbol, mTotalLineWin, mTotalAllSameWin)
};

struct Zindle_JoinData {
  uint8_t mStatusNow = Zindle_Protocol::GAME_STU_MAINGAME;
  slot::Face mMainReelFace, mCopyForMainFace;
  Zindle_Wins mWins;
  int32_t mLineBet = 0, mFGTimesTotal = 0, mFGTimesAlreadyRun = 0, mTotalGameWin = 0;
  pX13_ThemeInfo mThemeInfo;
  FIELDS(mStatusNow, mMainReelFace, mCopyForMainFace, mWins, mLineBet, mFGTimesTotal, mFGTimesAlreadyRun, mTotalGameWin,
         mThemeInfo)
};

struct Zindle_Spin {
  uint8_t mStatusNext = Zindle_Protocol::GAME_STU_MAINGAME;
  slot::Face mMainReelFace;  // as drawn: gold that falls is the client's to show
  Zindle_Wins mWins;
  int32_t mTotalGameWin = 0, mMainHitFGTimes = 0;
  FIELDS(mStatusNext, mMainReelFace, mWins, mTotalGameWin, mMainHitFGTimes)
};
