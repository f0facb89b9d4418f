#pragma once

#include "framework/game/jackpot/pjp_level.h"
#include "net/wire/serializer.h"

// The records of the replies, in wire order.
namespace long_symbols {

struct FaceData {
  int32_t m_iSymbol = 0;
  FIELDS(m_iSymbol)
};

struct ReelFace {
  std::vector<FaceData> m_vecFaceData;  // top to bottom
  FIELDS(m_vecFaceData)
};

struct ReelData {
  std::vector<int8_t> m_vecReelData;  // a strip of symbols
  FIELDS(m_vecReelData)
};

struct GameOdds {
  int32_t m_iOdds3Symbol = 0, m_iOdds4Symbol = 0, m_iOdds5Symbol = 0;
  FIELDS(m_iOdds3Symbol, m_iOdds4Symbol, m_iOdds5Symbol)
};

struct ThemeInfo {  // the rules of bets and money
  int32_t m_iRatio = 0, m_iMaxBet = 0, m_iMinBaseBet = 0, m_iMaxBaseBet = 0, m_iMinLineBet = 0, m_iMaxLineBet = 0;
  int32_t m_iMinGate = 0, m_iMaxGate = 0;  // credit allowed for a spin: from, and below; m_iMaxGate below 1: no limit
  std::vector<int32_t> m_vecBaseBetRange;  // of each gold-symbol level
  std::vector<int32_t> m_vecLineBetRange;  // the slot bar's bet levels
  std::vector<pX_PJPLevel> m_pjpLevel;
  FIELDS(m_iRatio, m_iMaxBet, m_iMinBaseBet, m_iMaxBaseBet, m_iMinLineBet, m_iMaxLineBet, m_iMinGate, m_iMaxGate,
         m_vecBaseBetRange, m_vecLineBetRange, m_pjpLevel)
};

struct GameSettings {
  std::vector<int32_t> m_vecFreeGameTimes;    // free spins of each mode
  std::vector<GameOdds> m_vecMainSymbolOdds;  // by long_symbols::OddsNum
  int32_t m_iFeatureWildOdds = 0;
  FIELDS(m_vecFreeGameTimes, m_vecMainSymbolOdds, m_iFeatureWildOdds)
};

struct RecoverData {      // where the player stands at the join, so that an interrupted game goes on
  int32_t m_iStatus = 0;  // long_symbols::PlayerState
  int32_t m_iCurBaseBet = 0, m_iCurLineBet = 0, m_iCurTotalBet = 0, m_iMainTotalWin = 0;  // bets of 0: none yet
  std::vector<ReelFace> m_vecMainReelFace;
  std::vector<int8_t> m_vecEnableFreeGame;  // dragon, phoenix, tiger, horse, monkey
  int32_t m_iFreeSelectIndex = 0, m_iFreeRunTimes = 0, m_iFreeTotalTimes = 0, m_iFreeAccumulateWin = 0;
  int32_t m_iGravonaLevel = 0;  // of the bowl
  FIELDS(m_iStatus, m_iCurBaseBet, m_iCurLineBet, m_iCurTotalBet, m_iMainTotalWin, m_vecMainReelFace,
         m_vecEnableFreeGame, m_iFreeSelectIndex, m_iFreeRunTimes, m_iFreeTotalTimes, m_iFreeAccumulateWin,
         m_iGravonaLevel)
};

struct JPInfomation {
  int32_t m_iJPMode = 0;                           // of the shared jackpot
  std::vector<int32_t> m_vecJPBoardValues;         // of the shared jackpot
  std::vector<int32_t> m_vecGravonaJPBoardValues;  // of the egg game: Grand, Major, Minor, Mini
  FIELDS(m_iJPMode, m_vecJPBoardValues, m_vecGravonaJPBoardValues)
};

}  // namespace long_symbols
