#pragma once

#include "framework/game/jackpot/pjp_level.h"
#include "games/slots/common/rules/reel_records.h"

// Gorrowin's protocol, with the records in wire order. A request and its answer have the same number. Requests begin
// with the count, answers with a result and that count. A face is one symbol for each of the four reels.

struct GR_Protocol {
  enum Command : uint8_t {
    JOIN_LOBBY_COMPLETE = 0,  // the first count, which is also its period; theme, game, recovery and jackpot settings
    REEL_INFO = 1,            // answer: GR_ReelInfo; the count stays
    MUSTHITBY_JP_SETTING = 2,
    MAINGAME_SPIN = 10,    // request: bet, extra bet, their sum; answer: an ErrorCode, then GR_MainGameSpinAck
    MAINGAME_SETTLE = 11,  // answer: the GAME_STU
    JPGAME_START = 30,
    JPGAME_SPIN = 31,
    JPGAME_SETTLE = 32,
    MUSTHITBY_JPGAME_SPIN = 40,    // answer: the win
    MUSTHITBY_JPGAME_SETTLE = 41,  // answer: the GAME_STU
    BROADCAST_JP = 101,
    BROADCAST_MUSTHITBY_JP = 102,
    BROADCAST_MUSTHITBY_JP_WINNER_LIST = 103,
    CHEAT = 255  // a key, and a number for the log: neither has a count
  };
  enum GAME_STU : int32_t { MAINGAME, JPGAME, MUSTJPGAME };
  ENUM(ErrorCode, int32_t, ERROR_NONE, CHEAT_NOT_ENABLE, CHEATKEY_OUT_OF_RANGE, CHARGE_BET_ILLEGAL, CHARGE_LACK_MONEY,
       CHARGE_TIMEOUT, CHARGE_UNKOWN_FAIL, MUSTHITBY_JP_GET_WIN_WRONG_PLAYER = -20,
       MUSTHITBY_JP_GET_WIN_WRONG_STATUS = -21)

  // SPACE lies between any two symbols. WILD is on no strip: the extra bet's wild covers the first reel.
  enum SymbolID : uint8_t {
    BAR1,
    BAR2,
    BAR3,
    LION_GREEN,
    LION_BLUE,
    LION_GOLDEN,
    X2,
    X5,
    X10,
    X12,
    X15,
    RESPIN,
    SPACE
  };
  // What a line can win: three of one of the first six symbols, or one of these.
  enum OddsSymbolID : uint8_t { ANY_BAR = 6, ANY_LION, NO_WIN };
  enum CheatKey : int32_t { NoKey, Bar1, Bar1_Respin = 7, NoWin = 13, MustHitKey = 3293 };

  static constexpr int32_t kGameID = 3274, kReels = 4;
  static constexpr int32_t SuperWin = 50, MegaWin = 25, BigWin = 10, ListenOdds = 10;  // times the bet
  static constexpr const char* kGameName = "PX_Gorrowin";
};

struct GR_ThemeSettings {
  int32_t m_iMinBalance = 0, m_iMaxBalance = 0, m_iRatio = 0, m_iMinLineBet = 0, m_iMaxLineBet = 0;
  int32_t m_iEncourageBet = 0;       // from it on the fourth reel has X12 and X15
  int32_t m_iEncourageExtraBet = 0;  // the same with the extra bet in it, to be shown
  std::vector<int32_t> m_vecLineBetLevel;
  int32_t m_iEnableExtraBet = 0;
  std::vector<int32_t> m_vecExtraBet;  // by level
  FIELDS(m_iMinBalance, m_iMaxBalance, m_iRatio, m_iMinLineBet, m_iMaxLineBet, m_iEncourageBet, m_iEncourageExtraBet,
         m_vecLineBetLevel, m_iEnableExtraBet, m_vecExtraBet)
};

struct GR_GameSettings {
  std::vector<int32_t> m_vecMainSymbolOdds;  // by OddsSymbolID
  FIELDS(m_vecMainSymbolOdds)
};

struct GR_RecoverData {
  int32_t m_iNextGameStatus = 0, m_iLineBet = 0, m_iExtraBet = 0, m_iTotalBet = 0, m_iTotalWin = 0;
  slot::Face m_vecReelMatix;
  FIELDS(m_iNextGameStatus, m_iLineBet, m_iExtraBet, m_iTotalBet, m_iTotalWin, m_vecReelMatix)
};

struct GR_ReelInfo {  // Lv1: from the encouraged bet on; Ex: with the extra bet
  std::vector<Slot_ReelData> m_vecMainReel_Lv0, m_vecMainReel_Lv1, m_vecMainReel_ExLv0, m_vecMainReel_ExLv1;
  FIELDS(m_vecMainReel_Lv0, m_vecMainReel_Lv1, m_vecMainReel_ExLv0, m_vecMainReel_ExLv1)

  const std::vector<Slot_ReelData>& stripsFor(bool isHigh, bool hasExtraBet) const {
    if (hasExtraBet) return isHigh ? m_vecMainReel_ExLv1 : m_vecMainReel_ExLv0;
    return isHigh ? m_vecMainReel_Lv1 : m_vecMainReel_Lv0;
  }
};

struct GR_LineData {
  uint8_t m_cOddsSymbolIndex = 0;
  int32_t m_iOdds = 0, m_iSymbolWin = 0;
  int32_t m_iExtraOdds = 0;  // the fourth reel's multiplier, or the number of respins
  int32_t m_iTotalWin = 0;   // with these
  int32_t m_iExtraType = 0;  // the fourth reel's symbol
  FIELDS(m_cOddsSymbolIndex, m_iOdds, m_iSymbolWin, m_iExtraOdds, m_iTotalWin, m_iExtraType)

  int32_t RespinTimes() const { return m_iExtraOdds; }
};

struct GR_MainGameSpinAck {
  int32_t m_iMainWin = 0;
  slot::Face m_vecReelMatrix;
  GR_LineData m_LineData;
  FIELDS(m_iMainWin, m_vecReelMatrix, m_LineData)

  bool IsRespin() const { return m_iMainWin >= 1 && m_vecReelMatrix.back() == GR_Protocol::RESPIN; }
};
