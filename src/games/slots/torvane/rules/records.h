#pragma once

#include "games/slots/common/rules/lines.h"
#include "games/slots/common/uncounted/rules/protocol.h"

// Torvane's numbers and records, with fields in wire order. Faces count reel by reel, each from the top.
namespace torvane {

constexpr int32_t kGameID = 3221, kLines = 20, kFreeTimes = 5;  // the lines are the first of slot::kTwentyFiveLines
constexpr const char* kGameName = "PX_Torvane";
constexpr uint8_t kChargeFailed = 2;  // this server's number for uncounted::Protocol::G2U_CHARGE_FAILED

enum Symbol : uint8_t {
  TORVANE,
  LION,
  FOOD,
  CROWN,
  SHIELD,
  KNIVES,
  BOW,
  BATON,
  GOLD,
  SILVER,
  SCATTER,
  RED_SCATTER,
  VINES_WILD,
  ATHENA_WILD
};

enum Level : int8_t { NoLevel, Vines, Athena };                        // of the free games
constexpr int reelOf(Level level) { return level == Athena ? 3 : 1; }  // that its long wild covers
constexpr uint8_t wildOf(Level level) { return level == Athena ? ATHENA_WILD : VINES_WILD; }

enum Status : int32_t { MainGame, FreeGame, FreeGameing, JPGame, JPGameing };     // what comes next
enum RecoverStatus : int32_t { RecoverMain, RecoverFreeStart, RecoverFreeGame };  // where a player comes back to

// The names are what a player is told.
ENUM_CLASS(ErrorCode, int32_t, RESULT_SUCCESSFUL = 0, SPIN_FAILED_UNKNOWN = -1, SPIN_FAILED_OVER_MAXBET = -2,
           SPIN_FAILED_UNDER_MINBET = -3, SPIN_FAILED_INVALID_BET_LINE_COUNTS = -4, SPIN_FAILED_MINUS_BET = -5,
           CHARGE_FAILED_UNKNOWN = -10, CHARGE_FAILED_INSUFFICIENT_CREDIT = -11, CHARGE_FAILED_OVER_MAXGATE = -12,
           CHARGE_FAILED_UNDER_MINGATE = -13, JOIN_LOBBY_FAILED_UNFINISHED_BONUS_GAME_WITH_INCORRECT_THEMEID = -101,
           JOIN_LOBBY_FAILED_UNFINISHED_FREE_GAME_WITH_INCORRECT_THEMEID = -102,
           JOIN_LOBBY_FAILED_UNFINISHED_JP_GAME_WITH_INCORRECT_THEMEID = -103, UNKNOWN_CHEAT_TYPE = -111,
           CROSS_JP_FAILED_JP_SERVER_NO_RESPONSE = -1001, CROSS_JP_FAILED_JP_SERVER_ERROR = -1002,
           CROSS_JP_FAILED_ASK_JP_WIN_ERROR = -1003, CROSS_JP_FAILED_GOT_JP_INVALID_WIN = -1004)

struct ThemeSettings {
  int32_t m_iRatio = 1, m_iMaxBet = 0, m_iMinLineBet = 0, m_iMaxLineBet = 0, m_iMaxGate = 0, m_iMinGate = 0;
  std::vector<int32_t> m_vecLineBetRange;
  std::vector<pX_PJPLevel> m_pjpLevel;
  FIELDS(m_iRatio, m_iMaxBet, m_iMinLineBet, m_iMaxLineBet, m_iMaxGate, m_iMinGate, m_vecLineBetRange, m_pjpLevel)
};

struct GameSettings {
  std::vector<int32_t> m_vecScatterOdds;  // of the whole bet, from three on
  std::vector<slot::GameOdds> m_vecMainSymbolOdds;
  FIELDS(m_vecScatterOdds, m_vecMainSymbolOdds)
};

struct RecoverData {
  int32_t m_iStatus = RecoverMain, m_iTotalPlayTimes = 0;
  std::vector<int32_t> m_vecMainReelFace;
  int32_t m_iCurLineBet = 0, m_iCurSelectLine = 0, m_iCurTotalBet = 0, m_iMainTotalWin = 0;
  int32_t m_iFreeWin = 0, m_iRemainingFreeTimes = 0;
  int8_t m_iFreeSelect = NoLevel;
  int32_t m_iFree1WildSpace = 0;            // the entry of the single Vines wild
  std::vector<int32_t> m_vecFree2StopWild;  // by entry: an Athena wild stays
  FIELDS(m_iStatus, m_iTotalPlayTimes, m_vecMainReelFace, m_iCurLineBet, m_iCurSelectLine, m_iCurTotalBet,
         m_iMainTotalWin, m_iFreeWin, m_iRemainingFreeTimes, m_iFreeSelect, m_iFree1WildSpace, m_vecFree2StopWild)
};

struct ReelInfo {
  std::vector<Slot_ReelData> m_vecMainGameReel, m_vecFreeGameReel, m_vecFree2GameReel;  // Vines', Athena's
  FIELDS(m_vecMainGameReel, m_vecFreeGameReel, m_vecFree2GameReel)
};

struct WinLine {
  int32_t m_iLineIndex = 0, m_iLineWinValue = 0;
  std::vector<uint8_t> m_vecSymbolWin;  // by reel: 1 where the line's cell is part of the win
  FIELDS(m_iLineIndex, m_iLineWinValue, m_vecSymbolWin)
};

struct SpinAck {
  int32_t m_iNextStatus = MainGame, m_iTotalWin = 0, m_iScatterNum = 0, m_iScatterWin = 0;
  int8_t m_cStrike = 0;  // 1: Torvane comes
  std::vector<int32_t> m_vecMainReelFace, m_vecStrikeReelFace;
  std::vector<WinLine> m_vecWinLine;
  FIELDS(m_iNextStatus, m_iTotalWin, m_iScatterNum, m_iScatterWin, m_cStrike, m_vecMainReelFace, m_vecStrikeReelFace,
         m_vecWinLine)
};

struct FreeSpinAck {
  int32_t m_iNextStatus = MainGame, m_iRemainingFreeTimes = 0;  // with this one
  int8_t m_cFreeSelect = NoLevel;
  int32_t m_iThisWin = 0, m_iFreeTotalWin = 0, m_iTotalWin = 0;
  int32_t m_iFree1WildSpace = 0;
  std::vector<int32_t> m_vecFree2StopWild, m_vecMainReelFace;
  std::vector<WinLine> m_vecWinLine;
  FIELDS(m_iNextStatus, m_iRemainingFreeTimes, m_cFreeSelect, m_iThisWin, m_iFreeTotalWin, m_iTotalWin,
         m_iFree1WildSpace, m_vecFree2StopWild, m_vecMainReelFace, m_vecWinLine)
};

struct ChargeFailed {
  int32_t m_iReason = 0, m_iTotalBet = 0, m_iCredit = 0;
  std::vector<int32_t> m_vecReelFace;
  FIELDS(m_iReason, m_iTotalBet, m_iCredit, m_vecReelFace)
};

}  // namespace torvane
