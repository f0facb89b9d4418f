#pragma once

#include "games/slots/common/remblo/rules/protocol.h"

// The records, in wire order. Symbols come in the servers' order, scatter values in that of a slot::Face.
namespace remblo {

using Values = std::vector<int32_t>;  // line bets for each cell, 0 where it has no such scatter; may be empty

struct ThemeSettings {
  int32_t m_iMinBalance = 0, m_iMaxBalance = 0, m_iRatio = 0;
  int32_t m_iMinBaseBet = 0, m_iMaxBaseBet = 0, m_iMinLineBet = 0, m_iMaxLineBet = 0;
  std::vector<int32_t> m_vec_iBaseBetLevel, m_vec_iLineBetLevel;
  FIELDS(m_iMinBalance, m_iMaxBalance, m_iRatio, m_iMinBaseBet, m_iMaxBaseBet, m_iMinLineBet, m_iMaxLineBet,
         m_vec_iBaseBetLevel, m_vec_iLineBetLevel)
};

struct GameSettings {
  std::vector<line_slots::SymbolOdds> m_vec_stMainSymbolOdds;
  std::vector<int32_t> m_vec_iScatterOddsLevel;
  std::vector<int32_t> m_vec_iFreeGameTimes;       // by FreeType
  std::vector<int32_t> m_vec_iRembloJPRatioLevel;  // per cent of the pool, by base level
  int32_t m_iRembloJPInit = 0;
  FIELDS(m_vec_stMainSymbolOdds, m_vec_iScatterOddsLevel, m_vec_iFreeGameTimes, m_vec_iRembloJPRatioLevel,
         m_iRembloJPInit)
};

struct Scatters {
  Values m_vec_iRedScatterMatrix, m_vec_iGreenScatterMatrix, m_vec_iGoldenScatterMatrix;
  FIELDS(m_vec_iRedScatterMatrix, m_vec_iGreenScatterMatrix, m_vec_iGoldenScatterMatrix)
};

struct RecoverBet {
  int32_t m_iNextGameStatus = 0, m_iBaseBet = 0, m_iLineBet = 0;  // bets of 0: there was none
  FIELDS(m_iNextGameStatus, m_iBaseBet, m_iLineBet)
};

struct RecoverData {
  int32_t m_iTotalBet = 0, m_iFreeSelectIndex = NoFreeType, m_iFreeCurrentRunTimes = 0, m_iFreeTotalTimes = 0;
  int32_t m_iTotalWin = 0, m_iFreeScatterOdds = 0, m_iAllRedScatterOdds = 0;
  Scatters m_Scatters{};
  std::vector<uint8_t> m_vec_ucMainReelMatix{}, m_vec_ucReelMatix{};
  FIELDS(m_iTotalBet, m_iFreeSelectIndex, m_iFreeCurrentRunTimes, m_iFreeTotalTimes, m_iTotalWin, m_iFreeScatterOdds,
         m_iAllRedScatterOdds, m_Scatters, m_vec_ucMainReelMatix, m_vec_ucReelMatix)
};

struct ExtraBet {
  int32_t m_iEnableExtraBet = 0;
  std::vector<int32_t> m_vec_iExtraBet;  // line bets, by base level
  std::vector<int32_t> m_vec_iExtraBetFreeGameTimes, m_vec_iExtraScatterOddsLevel;
  int32_t m_iExtraBet = 0;  // of the interrupted game
};

struct JoinAck {
  int32_t m_iCommandCnt = 0, m_iResetCommandCnt = 0;
  ThemeSettings m_ThemeSetting;
  GameSettings m_GameSetting;
  RecoverBet m_RecoverBet;
  RecoverData m_RecoverData;
  line_slots::JPSetting m_JpSetting;
  ExtraBet m_Extra{};
  FIELDS(m_iCommandCnt, m_iResetCommandCnt, m_ThemeSetting, m_GameSetting, m_RecoverBet, m_RecoverData, m_JpSetting)
};

struct JoinAckEx : JoinAck {
  FIELDS(m_iCommandCnt, m_iResetCommandCnt, m_ThemeSetting, m_Extra.m_iEnableExtraBet, m_Extra.m_vec_iExtraBet,
         m_GameSetting, m_Extra.m_vec_iExtraBetFreeGameTimes, m_Extra.m_vec_iExtraScatterOddsLevel, m_RecoverBet,
         m_Extra.m_iExtraBet, m_RecoverData, m_JpSetting)
};

struct ReelInfo {
  std::vector<Slot_ReelData> m_vecMainReel, m_vec_stNormalFreeReel, m_vec_stStepFreeReel, m_vec_stExtraBetMainReel;
  FIELDS(m_vecMainReel, m_vec_stNormalFreeReel, m_vec_stStepFreeReel)
};

struct ReelInfoEx : ReelInfo {
  FIELDS_ON(ReelInfo, m_vec_stExtraBetMainReel)
};

struct LineInfo {  // all ways of one symbol
  uint8_t m_iSynbolIndex = 0;
  int32_t m_iLineCount = 0;
  int32_t m_iWinLines = 0;  // reels from the left
  int32_t m_iOdds = 0, m_iLineWin = 0;
  FIELDS(m_iSynbolIndex, m_iLineCount, m_iWinLines, m_iOdds, m_iLineWin)
};

struct MainSpinAck {
  int32_t m_iTotalWin = 0, m_iRembloJPWin = 0;  // the first is without the second
  Values m_vec_uiRedScatterMatrix;
  std::vector<uint8_t> m_vecReelMatrix;
  std::vector<LineInfo> m_vecLineInfo;
  FIELDS(m_iTotalWin, m_iRembloJPWin, m_vec_uiRedScatterMatrix, m_vecReelMatrix, m_vecLineInfo)
};

struct FreeSpinAck {
  int32_t m_iFreeCurrentRunTimes = 0, m_iFreeTotalTimes = 0, m_iFreeHitAgainTimes = 0;
  int32_t m_iFreeWin = 0;  // of the ways; step by step, at the last spin, of all values
  int32_t m_iRembloJPWin = 0;
  int32_t m_iTotalWin = 0;  // all since the main game's spin: ways, pool and values
  int32_t m_iFreeScatterOdds = 0;
  Scatters m_Scatters{};
  std::vector<uint8_t> m_vecReelMatrix{};
  std::vector<LineInfo> m_vecLineInfo{};
  FIELDS(m_iFreeCurrentRunTimes, m_iFreeTotalTimes, m_iFreeHitAgainTimes, m_iFreeWin, m_iRembloJPWin, m_iTotalWin,
         m_iFreeScatterOdds, m_Scatters, m_vecReelMatrix, m_vecLineInfo)
};

}  // namespace remblo
