#pragma once

#include "engine/core/fields.h"
#include "framework/game/jackpot/pjp_level.h"

// Crelix's protocol, with the records in wire order. A request and its answer have the same number; requests begin with
// the counter, answers with a Crelix777_AckPackageHeader. Faces are sent row by row, from the bottom row up.
struct Crelix777_Protocol {
  enum Command : uint8_t {
    JOIN_LOBBY_COMPLETE = 0,  // a PACKAGE_RESULT and a Crelix777_JoinData
    REEL_INFO = 1,            // answer: a Crelix777_ReelInfo, and a Crelix777_FeatureReelInfo for each feature
    MAIN_SPIN = 10,           // request: the line bet; answer: a CHARGE_RESULT, and with success a Crelix777_Data
    MAIN_SETTLE = 11,         // all settles are answered with the GAME_STATE
    FEATURE_SPIN = 20,        // both requests: the FEATURE_TYPE
    FEATURE_SETTLE = 21,
    CRELIXJP_SPIN = 30,
    CRELIXJP_SETTLE = 31,
    JP_START = 40,  // these three and the last broadcast are the shared jackpot's
    JP_SPIN = 41,
    JP_SETTLE = 42,
    CHEAT = 100,               // a key, and no counter
    BROADCAST_CRELIXJP = 200,  // the own jackpot's board
    BROADCAST_JP = 201
  };
  enum SymbolID : uint8_t { Crelix, Seven, Bar_3, Bar_2, Bell, Diamond, Bar_1, Feature };  // and all above it
  enum GAME_STATE : int32_t {
    ENUM_GAME_STATE_MAIN,
    ENUM_GAME_STATE_FEATURE_FIRE,
    ENUM_GAME_STATE_FEATURE_RUBY,
    ENUM_GAME_STATE_FEATURE_DOUBLE,
    ENUM_GAME_STATE_FEATURE_TRIPLE,
    ENUM_GAME_STATE_FEATURE_WILD,
    ENUM_GAME_STATE_CRELIXJP,  // the game's own wheel
    ENUM_GAME_STATE_JP         // the shared jackpot
  };
  enum FEATURE_TYPE : int32_t {  // its state less one
    ENUM_FEATURE_TYPE_FIRE,
    ENUM_FEATURE_TYPE_RUBY,
    ENUM_FEATURE_TYPE_DOUBLE,
    ENUM_FEATURE_TYPE_TRIPLE,
    ENUM_FEATURE_TYPE_WILD
  };
  enum FEATURE_LINE_WIN_TYPE : int32_t {
    ENUM_FEATURE_LINE_WIN_TYPE_NO_WIN,
    ENUM_FEATURE_LINE_WIN_TYPE_ONE_LINE,
    ENUM_FEATURE_LINE_WIN_TYPE_DIAMOND
  };
  enum PACKAGE_RESULT : int32_t { ENUM_PACKAGE_RESULT_FAILED, ENUM_PACKAGE_RESULT_SUCCESS };
  enum CHARGE_RESULT : int32_t {  // or one of slot::ErrorCode
    ENUM_CHARGE_RESULT_NONE,
    ENUM_CHARGE_RESULT_SUCCESS,
    ENUM_CHARGE_RESULT_LACK_MONEY,
    ENUM_CHARGE_RESULT_BET_ILLEGAL,
    ENUM_CHARGE_RESULT_BALANCE_ILLEGAL,
    ENUM_CHARGE_RESULT_TIMEOUT,
    ENUM_CHARGE_RESULT_UNKNOWN_FAIL
  };

  static constexpr int32_t kGameID = 3236, kLines = 50, kFeatures = 5, kSegments = 12;
  static constexpr const char* kGameName = "PX_Crelix";
};

struct Crelix777_AckPackageHeader {
  int32_t m_iResult = 0, m_iCommandCnt = 0;
  FIELDS(m_iResult, m_iCommandCnt)
};

struct Crelix777_ThemeSetting {
  int32_t m_iRatio = 1, m_iMinBalanceScore = 0, m_iMaxBalanceScore = 0;
  std::vector<int32_t> m_vec_iBetScoreLv, m_vec_iCrelixJPPersent;  // line bets, and each one's share of the own jackpot
  int32_t m_iJPMode = 0;
  std::vector<pX_PJPLevel> m_vec_oJPLevel;
  FIELDS(m_iRatio, m_iMinBalanceScore, m_iMaxBalanceScore, m_vec_iBetScoreLv, m_vec_iCrelixJPPersent, m_iJPMode,
         m_vec_oJPLevel)
};

struct Crelix777_OddsInfo {  // for five, four and three in a row
  std::vector<int32_t> m_vec_iBlazingSevenOdds, m_vec_iRedSevenOdds, m_vec_iTripleBarOdds, m_vec_iDoubleBarOdds,
      m_vec_iBellOdds, m_vec_iDiamondOdds, m_vec_iSingleBarOdds;
  FIELDS(m_vec_iBlazingSevenOdds, m_vec_iRedSevenOdds, m_vec_iTripleBarOdds, m_vec_iDoubleBarOdds, m_vec_iBellOdds,
         m_vec_iDiamondOdds, m_vec_iSingleBarOdds)

  std::vector<std::vector<int32_t>> bySymbol() const {
    return {m_vec_iBlazingSevenOdds, m_vec_iRedSevenOdds, m_vec_iTripleBarOdds, m_vec_iDoubleBarOdds,
            m_vec_iBellOdds,         m_vec_iDiamondOdds,  m_vec_iSingleBarOdds};
  }
};

struct Crelix777_FeatureOddsInfo {  // by win type; the last is the top prize
  std::vector<int32_t> m_vec_iFeatureFireOdds, m_vec_iFeatureRubyOdds, m_vec_iFeatureDoubleOdds,
      m_vec_iFeatureTripleOdds, m_vec_iFeatureWildOdds;
  FIELDS(m_vec_iFeatureFireOdds, m_vec_iFeatureRubyOdds, m_vec_iFeatureDoubleOdds, m_vec_iFeatureTripleOdds,
         m_vec_iFeatureWildOdds)

  std::vector<std::vector<int32_t>> byType() const {
    return {m_vec_iFeatureFireOdds, m_vec_iFeatureRubyOdds, m_vec_iFeatureDoubleOdds, m_vec_iFeatureTripleOdds,
            m_vec_iFeatureWildOdds};
  }
};

struct Crelix777_OwnJPOddsInfo {
  std::vector<int32_t> m_vec_iCrelixJPOdds, m_vec_iWinTypeOnWheel;  // by win type; by segment
  FIELDS(m_vec_iCrelixJPOdds, m_vec_iWinTypeOnWheel)
};

struct Crelix777_LineInfo {
  int32_t m_iLineNo = 0;  // from 0
  int32_t m_iLineOdds = 0, m_iLineWin = 0, m_iSymbol = 0;
  int32_t m_iNumber = 0;  // symbols from the left
  std::vector<int32_t> m_vec_iLineSpace{};
  FIELDS(m_iLineNo, m_iLineOdds, m_iLineWin, m_iSymbol, m_iNumber, m_vec_iLineSpace)
};

struct Crelix777_Data {
  int32_t m_iLineBetScore = 0, m_iTotalBetScore = 0, m_iTotalWinScore = 0;
  std::vector<int32_t> m_vec_iReelData;
  std::vector<Crelix777_LineInfo> m_vec_oMainGameLineData{};
  FIELDS(m_iLineBetScore, m_iTotalBetScore, m_iTotalWinScore, m_vec_iReelData, m_vec_oMainGameLineData)
};

struct Crelix777_FeatureData {
  int32_t m_iFeatureType = 0, m_iWinType = 0, m_iLineType = 0;
  int32_t m_iWinScore = 0, m_iWinOdds = 0;
  int32_t m_iWinExtraOdds = 0;  // below 2: none
  std::vector<int32_t> m_vec_iReelData{}, m_vec_iLineSpace{};
  bool m_bBigWheelFlag = false;
  FIELDS(m_iFeatureType, m_iWinType, m_iLineType, m_iWinScore, m_iWinOdds, m_iWinExtraOdds, m_vec_iReelData,
         m_vec_iLineSpace, m_bBigWheelFlag)
};

struct Crelix777_Recover {
  int32_t m_iNextGameStatus = 0;
  Crelix777_Data m_oMainGameData;
  std::vector<Crelix777_FeatureData> m_vec_oFeatureGameData{};  // those of the round that are played
  FIELDS(m_iNextGameStatus, m_oMainGameData, m_vec_oFeatureGameData)
};

struct Crelix777_JoinData {
  int32_t m_iIniCommandCnt = 0, m_iResetCommandCnt = 0;
  Crelix777_ThemeSetting m_ThemeSetting;
  Crelix777_OddsInfo m_OddsInfo;
  Crelix777_FeatureOddsInfo m_FeatureOddsInfo;
  Crelix777_OwnJPOddsInfo m_OwnJPOddsInfo;
  Crelix777_Recover m_RecoverData;
  int32_t m_iOwnJPBroadcast = 0;
  std::vector<int32_t> m_iJPBroadcast;
  FIELDS(m_iIniCommandCnt, m_iResetCommandCnt, m_ThemeSetting, m_OddsInfo, m_FeatureOddsInfo, m_OwnJPOddsInfo,
         m_RecoverData, m_iOwnJPBroadcast, m_iJPBroadcast)
};

struct Crelix777_ReelInfo {
  std::vector<int32_t> m_vec_iReel01, m_vec_iReel02, m_vec_iReel03, m_vec_iReel04, m_vec_iReel05;
  FIELDS(m_vec_iReel01, m_vec_iReel02, m_vec_iReel03, m_vec_iReel04, m_vec_iReel05)
};

struct Crelix777_FeatureReelInfo {
  int32_t m_iFeatureType = 0;
  std::vector<int32_t> m_vec_iReel01, m_vec_iReel02, m_vec_iReel03;
  FIELDS(m_iFeatureType, m_vec_iReel01, m_vec_iReel02, m_vec_iReel03)
};

struct Crelix777_OwnJPData {
  int32_t m_iWinType = 0, m_iJPWinScore = 0;
  int32_t m_iTotalWinScore = 0;  // what is paid
  int32_t m_iWheelStopPlace = 0, m_iWinOdds = 0;
  FIELDS(m_iWinType, m_iJPWinScore, m_iTotalWinScore, m_iWheelStopPlace, m_iWinOdds)
};
