#pragma once

#include <array>

#include "framework/game/jackpot/pjp_level.h"
#include "games/slots/common/rules/reel_records.h"

// The protocol of the slots whose free games begin with the pick of two shells out of five, with the records in wire
// order. Requests end with the counter; answers begin with a result (one of slot::ErrorCode) and that counter. Faces
// and positions are in the order of the reels.
namespace shells {

enum Command : uint8_t {    // one number for a request and for its answer
  JOIN_LOBBY_COMPLETE = 0,  // a result and a JoinData
  MAIN_SPIN = 10,           // the line bet; a MainSpinAck
  CHARGE_FAILED = 11,       // a ChargeFailedAck, in the place of that
  MAIN_SETTLE = 15,         // the GameStatus
  BONUS_SPIN = 20,          // the shell that was picked; a BounsSpinAck
  BONUS_SETTLE = 25,
  FREE_SPIN = 30,
  FREE_SETTLE = 35,
  JPGAME_START = 50,
  JPGAME_SPIN = 55,
  JPGAME_SETTLE = 60,
  CHEAT = 100,
  BROADCAST_JP = 110
};
enum GameStatus : int32_t { MAINGAME, BONUSGAME, FREEGAME, JPGAME = 4 };
enum Symbol : uint8_t { Nine, Ten, J, Q, K, A, M5, M4, M3, M2, M1, Wild, Scatter };

constexpr int kShells = 5, kPicks = 2, kLines = 25;
constexpr int32_t kFirstMultiplier = 2;  // the items add to it

struct Item {  // what a shell hides: so many more free spins, or so much more of a multiplier
  const char* label;
  int32_t value;
  bool multiplies;
};
using Items = std::array<Item, kShells>;  // in the server's numbers

struct Game {  // one of these slots
  int32_t id;
  const char* name;
  Items items;
};

struct ThemeSettings {
  int32_t m_iRatio = 1, m_iMinLineBet = 0, m_iMaxLineBet = 0, m_iMaxBalance = 0, m_iMinBalance = 0;
  std::vector<int32_t> m_vecBetLevel;  // line bets
  std::vector<pX_PJPLevel> m_pjpLevel;
  FIELDS(m_iRatio, m_iMinLineBet, m_iMaxLineBet, m_iMaxBalance, m_iMinBalance, m_vecBetLevel, m_pjpLevel)
};

struct OddsTable {
  std::vector<int32_t> m_vecOdds;  // of a symbol, by how many there are in a row, the fewest first
  FIELDS(m_vecOdds)
};

struct GameSettings {
  std::vector<OddsTable> m_vecSymbolOddsTable;
  FIELDS(m_vecSymbolOddsTable)
};

struct RecoverData {
  int32_t m_iState = MAINGAME, m_iCurLineBet = 0, m_iTotalWin = 0;
  int32_t m_cTotalFreeTimes = 0, m_cRemainingFreeTimes = 0;
  int8_t m_cBonusSelectLoc = 0, m_cBonusSelectItem = 0;  // of the first pick, if one is left
  int8_t m_cRemainingBonusTimes = 0, m_iFreeExtraOdds = 0;
  slot::Face m_vecReelFace;
  FIELDS(m_iState, m_iCurLineBet, m_iTotalWin, m_cTotalFreeTimes, m_cRemainingFreeTimes, m_cBonusSelectLoc,
         m_cBonusSelectItem, m_cRemainingBonusTimes, m_iFreeExtraOdds, m_vecReelFace)
};

struct ReelInfo {
  std::vector<Slot_ReelData> m_vecMainGameReel;
  FIELDS(m_vecMainGameReel)
};

struct JoinData {
  ThemeSettings m_themeSetting;
  int32_t m_iIniCommandCnt = 0, m_iResetCommandCnt = 0;
  GameSettings m_gameSetting;
  RecoverData m_recoverData;
  ReelInfo m_ReelInfo;
  std::vector<int32_t> m_vecJPBroadcastValue;
  int32_t m_iJpMode = 0;
  FIELDS(m_themeSetting, m_iIniCommandCnt, m_iResetCommandCnt, m_gameSetting, m_recoverData, m_ReelInfo,
         m_vecJPBroadcastValue, m_iJpMode)
};

struct WinLine {
  int8_t m_cLineIndex = 0;  // from 0; kOfScatters: a win on no line
  int32_t m_iLineWin = 0;
  std::vector<uint8_t> m_vecWinPos;
  FIELDS(m_cLineIndex, m_iLineWin, m_vecWinPos)
};
constexpr int8_t kOfScatters = -1;  // never sent: the client adds such a line

struct MainSpinAck {
  int32_t m_iState = MAINGAME, m_iTotalWin = 0, m_iScatterWin = 0;
  int32_t m_iBaseSpinesNum = 0;  // free spins before any item is added
  std::vector<uint8_t> m_vecScatterSpace;
  slot::Face m_vecReelFace;
  std::vector<WinLine> m_vecWinLineInfo;
  FIELDS(m_iState, m_iTotalWin, m_iScatterWin, m_iBaseSpinesNum, m_vecScatterSpace, m_vecReelFace, m_vecWinLineInfo)
};

struct ChargeFailedAck {
  int32_t m_iReason = 0, m_iCurBet = 0, m_iCurCredit = 0;
  slot::Face m_vecReelFace;
  FIELDS(m_iReason, m_iCurBet, m_iCurCredit, m_vecReelFace)
};

struct BounsSpinAck {
  int32_t m_iState = BONUSGAME;
  int8_t m_iRemainingBonusTimes = 0, m_cFreeItem = 0;
  FIELDS(m_iState, m_iRemainingBonusTimes, m_cFreeItem)
};

struct FreeSpinAck {
  int32_t m_iState = FREEGAME, m_iFreeThisWin = 0, m_iScatterWin = 0;
  int32_t m_iTotalWin = 0;  // not used: servers may or may not count the spin that won the free games
  int32_t m_cTotalFreeTimes = 0, m_cExtraFreeTimes = 0, m_cRemainingFreeTimes = 0;
  std::vector<uint8_t> m_vecScatterSpace;
  slot::Face m_vecReelFace;
  std::vector<WinLine> m_vecWinLineInfo;
  FIELDS(m_iState, m_iFreeThisWin, m_iScatterWin, m_iTotalWin, m_cTotalFreeTimes, m_cExtraFreeTimes,
         m_cRemainingFreeTimes, m_vecScatterSpace, m_vecReelFace, m_vecWinLineInfo)
};

}  // namespace shells
