#pragma once

#include <algorithm>

#include "games/slots/common/rules/line_slot_protocol.h"

// Tessily's protocol, with the records in wire order. A request and its answer have the same number. Requests begin
// with the counter; answers with a result (a slot::ErrorCode) and that counter. Faces are in the server's order.
namespace TSL {

struct TSL_Protocol {
  enum Command : uint8_t {
    JOIN_LOBBY_COMPLETE = 0,  // the counter's period, theme, game setting, recovery data, jackpot setting
    REEL_INFO = 1,
    MAINGAME_SPIN = 10,          // request: the line bet; answer: 0, the main game's data and the feature's
    MAINGAME_SETTLE = 11,        // answer: the state, and the picks of the coin game that follows
    FREEGAME_START = 20,         // request: the mode; answer: the spins, the state
    FREEGAME_SPIN = 21,          // request: its number; answer: its data, the feature's, the coin games that wait
    FREEGAME_SETTLE = 22,        // as the main game's
    FEATURE_JPGAME_SPIN = 30,    // request: the games that wait, the pick's number, the coin
    FEATURE_JPGAME_SETTLE = 31,  // answer: the state, the games that wait, the picks of a game
    JPGAME_START = 40,           // these three and the last broadcast are the shared jackpot's
    JPGAME_SPIN = 41,
    JPGAME_SETTLE = 42,
    CHEAT = 100,                // a key, and no counter
    BROADCAST_RPIZEPOOL = 200,  // the golden pool's value, and no head
    BROADCAST_JP = 201
  };
  enum State : int32_t {
    GAME_STU_MAINGAME,
    GAME_STU_FREESTART,
    GAME_STU_FREEGAME,
    GAME_STU_FEATUREJP,
    GAME_STU_JPGAME
  };
  enum SymbolID : uint8_t { NINE, TEN, JACK, QUEEN, KING, ACE, FISH, TURTLE, GOAT, PHOENIX, DRAGON, WILD, SCATTER };
  enum FreeMode : int32_t { None = -1, Red, Blue, Green, Max };

  static constexpr int32_t kGameID = 3249, kLines = 30;
  static constexpr int32_t COIN_NUM = 4;  // flowers, the grand jackpot's first; also a coin that is closed
  static constexpr int kCoins = 18;
  static constexpr const char* kGameName = "PX_Tessilys";
};

using TSL_SymbolOdds = line_slots::SymbolOdds;
using TSL_JPSetting = line_slots::JPSetting;
using TSL_ReelInfo = Slot_ReelInfo;

struct TSL_ThemeSettings : line_slots::ThemeSettings {
  std::vector<int32_t> m_vec_iBetRatio;  // by level: ten thousandths of the highest
  FIELDS_ON(line_slots::ThemeSettings, m_vec_iBetRatio)
};

struct TSL_GameSetting {
  std::vector<TSL_SymbolOdds> m_vecMainSymbolOdds;  // by symbol: on five reels, four and three
  std::vector<int32_t> m_vecFreeGameTimes;          // by mode
  std::vector<int32_t> m_vec_iFeatureJPPrizeOdds;   // by flower, times the line bet
  std::vector<int32_t> m_vec_iPrizePoolLevel;       // times the bet, for the highest bets first
  FIELDS(m_vecMainSymbolOdds, m_vecFreeGameTimes, m_vec_iFeatureJPPrizeOdds, m_vec_iPrizePoolLevel)
};

struct TSL_LineInfo {
  uint8_t m_iSynbolIndex = 0;
  int32_t m_iLineCount = 0, m_iWinLines = 0, m_iOdds = 0, m_iLineWin = 0;  // ways; reels that it covers
  FIELDS(m_iSynbolIndex, m_iLineCount, m_iWinLines, m_iOdds, m_iLineWin)

  operator Slot_LineInfo() const { return {m_iSynbolIndex, {}, 0, m_iWinLines, m_iOdds, 0, m_iLineWin}; }
};

struct TSL_MainGameData {
  int32_t m_iMainWin = 0;
  std::vector<uint8_t> m_vec_iReelMatrix;
  std::vector<TSL_LineInfo> m_vec_stLineData;
  FIELDS(m_iMainWin, m_vec_iReelMatrix, m_vec_stLineData)
};

struct TSL_FreeGameData {
  int32_t m_iFreeRunTimes = 0, m_iFreeTotalTimes = 0, m_iHitFreeTimes = 0, m_iFreeWin = 0;  // the last two: this spin's
  std::vector<uint8_t> m_vec_ucFreeWildMultiple;                                            // by reel
  std::vector<uint8_t> m_vec_iReelMatrix;
  std::vector<TSL_LineInfo> m_vec_stLineData;
  FIELDS(m_iFreeRunTimes, m_iFreeTotalTimes, m_iHitFreeTimes, m_iFreeWin, m_vec_ucFreeWildMultiple, m_vec_iReelMatrix,
         m_vec_stLineData)
};

struct TSL_FeatureGameData {
  std::vector<uint8_t> m_vec_iGoldenMatrix_Before, m_vec_iGodenMatrix_After;  // 1: the cell is golden
  std::vector<uint8_t> m_vec_iHitWild, m_vec_iHitFeature;  // by reel; 1: it is wild; it is of the run
  int32_t m_iFeatureLine = 0, m_iFeatureWin = 0;           // golden reels in a row
  FIELDS(m_vec_iGoldenMatrix_Before, m_vec_iGodenMatrix_After, m_vec_iHitWild, m_vec_iHitFeature, m_iFeatureLine,
         m_iFeatureWin)
};

struct TSL_FeatureJPGameData {
  int32_t m_iCurrentRunTimes = 0, m_iCoinType = 0;  // picks that were made; the flower of the last
  std::vector<uint32_t> m_vec_iCoinAmount;          // by flower
  int32_t m_iWinType = 0, m_iFeatureJPWin = 0;
  FIELDS(m_iCurrentRunTimes, m_iCoinType, m_vec_iCoinAmount, m_iWinType, m_iFeatureJPWin)
};

struct TSL_RecoverData {
  int32_t m_iState = 0;
  TSL_MainGameData m_stMainGameData;
  int32_t m_iMainGameBet = 0;
  TSL_FreeGameData m_stFreeGameData;
  int32_t m_iFreeSelectIndex = 0;
  TSL_FeatureJPGameData m_stFeatureJPGameData;
  int32_t m_iFreeHitFeatureJPTimes = 0, m_iTotalOpenTimes = 0;
  std::vector<uint32_t> m_vec_iFeatureJPMatrix;  // the flowers of the coins, by the server's places
  int32_t m_iTotalWin = 0;
  std::vector<uint8_t> m_vecGoldMatrix_Af;
  FIELDS(m_iState, m_stMainGameData, m_iMainGameBet, m_stFreeGameData, m_iFreeSelectIndex, m_stFeatureJPGameData,
         m_iFreeHitFeatureJPTimes, m_iTotalOpenTimes, m_vec_iFeatureJPMatrix, m_iTotalWin, m_vecGoldMatrix_Af)
};

// The client counts the coins column by column from the top; the server row by row from the bottom.
constexpr int32_t SetCoinID(int32_t coin) { return (2 - coin % 3) * 6 + coin / 3; }

// Each 30 of the total bet open one more jackpot, from the mini up. With the first alone there are no coins to pick,
// and the golden pool is locked.
constexpr int openJackpots(int32_t totalBet) { return std::clamp(totalBet / TSL_Protocol::kLines, 1, 4); }
constexpr bool isLowestBet(int32_t totalBet) { return totalBet / TSL_Protocol::kLines == 1; }
constexpr size_t poolLevelIndex(int32_t totalBet) { return size_t(4 - openJackpots(totalBet)); }

}  // namespace TSL
