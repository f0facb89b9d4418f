#pragma once

#include "framework/game/jackpot/pjp_level.h"
#include "games/slots/common/rules/reel_records.h"

// Dunmoss's protocol, with the records in wire order. Requests end with the counter, answers begin with a result (one
// of slot::ErrorCode) and that counter. Faces have nine cells, column by column from the left, each from its top down.
namespace Dunmoss {

constexpr int32_t kGameID = 3223, kLines = 8;
constexpr const char* kGameName = "PX_Dunmoss";
constexpr int kCells = 9, kCentre = 4;

enum Protocol : uint8_t {
  Dunmoss_G2U_JOIN_LOBBY_COMPLETE = 11,  // a result and a JoinLobbyAck
  Dunmoss_G2U_SPIN_ACK = 111,
  Dunmoss_G2U_SPIN_SETTLE_ACK = 112,     // the GameStatus
  Dunmoss_G2U_FREEGAME_START_ACK = 120,  // the GameStatus, and in one byte how many free games there are
  Dunmoss_G2U_FREEGAME_SPIN_ACK = 121,
  Dunmoss_G2U_FREEGAME_SETTLE_ACK = 122,  // the GameStatus
  Dunmoss_G2U_DOUBLE_START_ACK = 130,     // the GameStatus, and in one byte the banker's symbol
  Dunmoss_G2U_DOUBLE_SPIN_ACK = 131,
  Dunmoss_G2U_DOUBLE_SETTLE_ACK = 132,  // the GameStatus
  Dunmoss_G2U_JPGAME_START_ACK = 140,
  Dunmoss_G2U_JPGAME_SPIN_ACK = 141,
  Dunmoss_G2U_JPGAME_SETTLE_ACK = 142,
  Dunmoss_G2U_BROADCAST_JP_ACK = 143,
  Dunmoss_U2G_SPIN_REQ = 211,  // the line bet and the number of lines
  Dunmoss_U2G_SPIN_SETTLE_REQ = 212,
  Dunmoss_U2G_FREEGAME_START_REQ = 220,
  Dunmoss_U2G_FREEGAME_SPIN_REQ = 221,  // in one byte how many are left
  Dunmoss_U2G_FREEGAME_SETTLE_REQ = 222,
  Dunmoss_U2G_DOUBLE_START_REQ = 230,  // the stake
  Dunmoss_U2G_DOUBLE_SPIN_REQ = 231,   // the DoublePlayerPosition
  Dunmoss_U2G_DOUBLE_SETTLE_REQ = 232,
  Dunmoss_U2G_JPGAME_START_REQ = 240,
  Dunmoss_U2G_JPGAME_SPIN_REQ = 241,
  Dunmoss_U2G_JPGAME_SETTLE_REQ = 242,
  Dunmoss_U2G_CHEAT_REQ = 251  // a key, and no counter
};

enum Symbol : uint8_t {
  BLUE_SEVEN,
  RED_SEVEN,
  BAR,
  DIAMON,
  BELLS,
  WATERMELON,
  MANGO,
  ORANGE,
  CHERRY,
  FREESPIN,  // in the centre it wins the free games
  FEATURE,   // sets the cells around it on fire
  WILD,
  MIXED_SEVENS  // only as the symbol of a line
};
constexpr int kFruits = 9;  // the symbols that pay

enum FreeGamePrize : int32_t { X2, X3, WILD_1, WILD_2, FEATURE_1, FEATURE_2 };

enum GameStatus : int32_t {
  PLAYER_GAME_TYPE_MAINGAME,
  PLAYER_GAME_TYPE_FREE_START,
  PLAYER_GAME_TYPE_FREEGAME,
  PLAYER_GAME_TYPE_JPGAME,
  PLAYER_GAME_TYPE_DOUBLEGAME
};

enum DoublePlayerPosition : int32_t { LEFT, CENTER, RIGHT };

struct pX47_ThemeSettings {
  int32_t m_iRatio = 1, m_iMaxBalance = 0, m_iMinBalance = 0, m_iMinLineBet = 0, m_iMaxLineBet = 0;
  int32_t m_iDoubleMaxBet = 0;  // from this stake on nothing can be doubled
  std::vector<int32_t> m_vecBetLevel;
  int32_t m_iDoubleBetTime = 0;  // seconds to choose a reel of the double game
  std::vector<pX_PJPLevel> m_pjpLevel;
  FIELDS(m_iRatio, m_iMaxBalance, m_iMinBalance, m_iMinLineBet, m_iMaxLineBet, m_iDoubleMaxBet, m_vecBetLevel,
         m_iDoubleBetTime, m_pjpLevel)
};

struct pX47_AnyPayOdds {
  std::vector<int32_t> m_vecAnyPayOdds;  // of three to nine of a symbol anywhere
  FIELDS(m_vecAnyPayOdds)
};

struct pX47_GameSettings {
  std::vector<int32_t> m_vecLineOdds;                  // by rowOf() of the line, times the line bet
  std::vector<pX47_AnyPayOdds> m_vecSymbolAnyPayOdds;  // by symbol, times the line bet
  std::vector<int32_t> m_vecDoubleOdds;                // by rowOf(), times the stake
  FIELDS(m_vecLineOdds, m_vecSymbolAnyPayOdds, m_vecDoubleOdds)
};

struct pX47_RecoverData {
  int32_t m_iState = PLAYER_GAME_TYPE_MAINGAME;
  slot::Face m_vecReelMatrix;
  int32_t m_iMainGameBet = 0, m_iTotalWin = 0;  // for a line; in all
  int8_t m_cTotalFreeTimes = 0, m_cRemainingFreeTimes = 0, m_cFreePrize = 0;
  FIELDS(m_iState, m_vecReelMatrix, m_iMainGameBet, m_iTotalWin, m_cTotalFreeTimes, m_cRemainingFreeTimes, m_cFreePrize)
};

struct pX47_LineInfo {
  uint8_t m_cLineIndex = 0;
  int32_t m_iOdds = 0, m_iLineWin = 0;
  uint8_t m_cLineSymbolNum = 0, m_cLineSymbolID = 0;  // from the line's first cell on
  FIELDS(m_cLineIndex, m_iOdds, m_iLineWin, m_cLineSymbolNum, m_cLineSymbolID)
};

struct pX47_AnypayInfo {
  uint8_t m_cSymbolID = 0;
  int32_t m_iOdds = 0, m_iWin = 0;
  std::vector<uint8_t> m_vecWinPos;  // by cell: 1 belongs to the win
  FIELDS(m_cSymbolID, m_iOdds, m_iWin, m_vecWinPos)
};

struct pX47_GameResult {
  int32_t m_iWin = 0, m_iAllDifferentWin = 0;  // the second is a part of the first
  slot::Face m_vecReelMatrix;
  std::vector<pX47_LineInfo> m_vecLineInfo;
  std::vector<pX47_AnypayInfo> m_vecAnypayInfo;
  FIELDS(m_iWin, m_iAllDifferentWin, m_vecReelMatrix, m_vecLineInfo, m_vecAnypayInfo)
};

struct JoinLobbyAck {
  pX47_ThemeSettings m_themeSetting;
  int32_t m_iIniCommandCnt = 0, m_iResetCommandCnt = 0;
  pX47_GameSettings m_gameSetting;
  pX47_RecoverData m_recoverData;
  std::vector<int32_t> m_vecJPBroadcastValue;
  Slot_ReelInfo m_ReelInfo;      // a strip for each cell; none: those of stripOf()
  int32_t m_iListenPercent = 0;  // how near the wheel is
  int32_t m_iJpMode = 0;
  FIELDS(m_themeSetting, m_iIniCommandCnt, m_iResetCommandCnt, m_gameSetting, m_recoverData, m_vecJPBroadcastValue,
         m_ReelInfo, m_iListenPercent, m_iJpMode)
};

struct MainSpinAck {
  int32_t m_iState = PLAYER_GAME_TYPE_MAINGAME;
  uint8_t m_cFeatureFlag = 0;  // 1: cells catch fire, and their new symbols are in m_FeatureGameResult
  int32_t m_iTotalWin = 0;
  pX47_GameResult m_GameResult, m_FeatureGameResult;
  uint8_t m_cHintFree = 0;  // 1: the centre is awaited
  FIELDS(m_iState, m_cFeatureFlag, m_iTotalWin, m_GameResult, m_FeatureGameResult, m_cHintFree)
};

struct FreeSpinAck {
  int32_t m_iState = PLAYER_GAME_TYPE_FREEGAME;
  int8_t m_cRemainingFreeTimes = 0;
  int32_t m_iFreePrize = X2;
  uint8_t m_cFeatureFlag = 0;
  int32_t m_iTotalWin = 0;  // with the main spin's
  int32_t m_iFreeTotalWin = 0;
  slot::Face m_vecFirstReelMartix;  // on which the cells stop; a fire makes m_GameResult's of it
  int32_t m_iFreeThisWin = 0;
  pX47_GameResult m_GameResult;
  FIELDS(m_iState, m_cRemainingFreeTimes, m_iFreePrize, m_cFeatureFlag, m_iTotalWin, m_iFreeTotalWin,
         m_vecFirstReelMartix, m_iFreeThisWin, m_GameResult)
};

struct DoubleSpinAck {
  int32_t m_iState = PLAYER_GAME_TYPE_MAINGAME;
  int32_t m_iDoubleWin = 0;           // 0: the banker has won
  slot::Face m_vecDoubleReelMartix;   // from the left
  pX47_LineInfo m_strDoubleLineInfo;  // three equal ones pay their odds
  FIELDS(m_iState, m_iDoubleWin, m_vecDoubleReelMartix, m_strDoubleLineInfo)
};

}  // namespace Dunmoss
