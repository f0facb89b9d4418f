#pragma once

#include "games/slots/common/rules/reel_records.h"
#include "games/slots/common/rules/theme_records.h"

// Yarnock's protocol, with the records in wire order. An answer has its request's number and begins with a result.
// Faces and winning cells count reel by reel, each from the top.
struct YrnK_Protocol {
  enum Command : uint8_t {
    YrnK_G2U_JOIN_LOBBY_COMPLETE = 0,  // the five records of the join, with the jackpot's values before the strips
    Yrnk_G2U_MUSTHITBY_JP_SETTING_ACK = 2,
    YrnK_G2U_MAINGAME_SPIN_ACK = 10,
    YrnK_G2U_MAINGAME_CHARGE_FAILED = 11,
    YrnK_G2U_MAINGAME_SETTLE_ACK = 13,  // the state, as after the other settlements
    YrnK_G2U_FEVERGAME_SPIN_ACK = 20,
    YrnK_G2U_FEVERGAME_SETTLE_ACK = 21,
    YrnK_G2U_BONUSGAME_START_ACK = 30,
    YrnK_G2U_BONUSGAME_SPIN_ACK = 31,
    YrnK_G2U_BONUSGAME_SETTLE_ACK = 32,
    YrnK_G2U_JPGAME_START_ACK = 50,
    YrnK_G2U_JPGAME_SPIN_ACK = 51,
    YrnK_G2U_JPGAME_SETTLE_ACK = 52,
    YrnK_G2U_MUSTHITBY_JPGAME_SPIN_ACK = 60,  // a result of 16 bits, the state in one byte, and the win
    YrnK_G2U_MUSTHITBY_JPGAME_SETTLE_ACK = 61,
    YrnK_G2U_CHEATKEY_ACK = 100,
    YrnK_G2U_ALIVE_REQ = 101,  // nobody answers it
    YrnK_G2U_BROADCAST_JP_ACK = 102,
    BROADCAST_MUSTHITBY_JP_ACK = 103,
    BROADCAST_MUSTHITBY_JP_WINNER_LIST_ACK = 104,

    YrnK_U2G_MAINGAME_SPIN_REQ = 10,  // the line bet and the number of lines; all others but the test key are empty
    YrnK_U2G_MAINGAME_SETTLE_REQ = 13,
    YrnK_U2G_FEVERGAME_SPIN_REQ = 20,
    YrnK_U2G_FEVERGAME_SETTLE_REQ = 21,
    YrnK_U2G_BONUSGAME_START_REQ = 30,
    YrnK_U2G_BONUSGAME_SPIN_REQ = 31,
    YrnK_U2G_BONUSGAME_SETTLE_REQ = 32,
    YrnK_U2G_JPGAME_START_REQ = 50,
    YrnK_U2G_JPGAME_SPIN_REQ = 51,
    YrnK_U2G_JPGAME_SETTLE_REQ = 52,
    YrnK_U2G_MUSTHITBY_JPGAME_SPIN_REQ = 60,
    YrnK_DW_G2U_MUSTHITBY_JPGAME_SETTLE_REQ = 61,
    YrnK_U2G_CHEATKEY_REQ = 100
  };
  enum PlayerState : int32_t {
    PLAYER_STATE_MAINGAME = 0,
    PLAYER_STATE_FEVERGAME = 1,
    PLAYER_STATE_BONUSGAME = 2,
    PLAYER_STATE_JPGAME = 4,
    GAME_STU_MUSTJPGAME = 5
  };
  enum SymbolNum : uint8_t { Wild, Yarnock, CattleKing, Princess, Bone, Fan, Gourd, Hoop, Book, Bonus };

  static constexpr int32_t kGameID = 3217, kLines = 9, kLineEntries = 18;  // from 9 on a line is read from the right
  static constexpr const char* kGameName = "PX_Yarnock";
};

using YrnK_ThemeInfo = slot::ThemeInfo;
using YrnK_GameOdds = slot::GameOdds;

struct YrnK_GameSettings {
  std::vector<YrnK_GameOdds> m_vecMainSymbolOdds;  // from the hero to the book
  std::vector<int32_t> m_vecBonusSymbolOdds;       // of the four attacks
  std::vector<int32_t> m_vecBonusLevelOdds;        // from level 1
  std::vector<int32_t> m_vecAllSameOdds;           // as the first
  FIELDS(m_vecMainSymbolOdds, m_vecBonusSymbolOdds, m_vecBonusLevelOdds, m_vecAllSameOdds)
};

struct YrnK_RecoverData {
  int32_t m_iStatus = 0;
  std::vector<int32_t> m_vecMainReelFace;
  int32_t m_iCurLineBet = 0, m_iCurSelectLine = 0, m_iCurTotalBet = 0, m_iMainTotalWin = 0;
  int32_t m_iCurBonusLevel = 0, m_iBonusWin = 0, m_iRemainingBonusTimes = 0, m_iFeverSymbol = 0;
  FIELDS(m_iStatus, m_vecMainReelFace, m_iCurLineBet, m_iCurSelectLine, m_iCurTotalBet, m_iMainTotalWin,
         m_iCurBonusLevel, m_iBonusWin, m_iRemainingBonusTimes, m_iFeverSymbol)
};

struct YrnK_ReelInfo {
  std::vector<Slot_ReelData> m_vecMainGameReel;
  FIELDS(m_vecMainGameReel)
};

struct YrnK_LineInfo {
  int32_t m_iLineIndex = 0, m_iLineWinValue = 0;
  std::vector<uint8_t> m_vecSymbolWin;  // five cells, or slot::kNoCell
  FIELDS(m_iLineIndex, m_iLineWinValue, m_vecSymbolWin)
};

struct YrnK_SpinAck {
  int32_t m_iNextStatus = 0, m_iTotalWin = 0;
  std::vector<int32_t> m_vecFirstReelFace,
      m_vecMainReelFace;  // as the reels land; with the long wilds, on which wins lie
  std::vector<YrnK_LineInfo> m_vecLineInfo;
  int32_t m_iCurBonusLevel = 0, m_iRemainingBonusTimes = 0;
  FIELDS(m_iNextStatus, m_iTotalWin, m_vecFirstReelFace, m_vecMainReelFace, m_vecLineInfo, m_iCurBonusLevel,
         m_iRemainingBonusTimes)
};

struct YrnK_FeverSpinAck {
  int32_t m_iNextStatus = 0, m_iTotalWin = 0;
  std::vector<int32_t> m_vecMainReelFace;
  std::vector<YrnK_LineInfo> m_vecLineInfo;
  int32_t m_iAllSameSymbol = 0;
  FIELDS(m_iNextStatus, m_iTotalWin, m_vecMainReelFace, m_vecLineInfo, m_iAllSameSymbol)
};

struct YrnK_BonusSpinAck {
  int32_t m_iNextStatus = 0, m_iBonusSymbol = 0, m_iBonusThisWin = 0, m_iCurBonusLevel = 0;
  int32_t m_iRemainingBonusTimes = 0, m_iAccumulateBonusWin = 0;
  FIELDS(m_iNextStatus, m_iBonusSymbol, m_iBonusThisWin, m_iCurBonusLevel, m_iRemainingBonusTimes,
         m_iAccumulateBonusWin)
};
