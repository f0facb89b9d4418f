#pragma once

#include "framework/game/jackpot/pjp_level.h"
#include "games/slots/common/rules/reel_records.h"

// The protocol of the slots with a fever and a bonus game, with the records in wire order. An answer has its request's
// number and begins with a result. Faces count reel by reel, from the top.
struct FeverProtocol {
  enum Command : uint8_t {
    G2U_JOIN_LOBBY_COMPLETE = 0,
    G2U_SPIN_ACK = 10,
    G2U_CHARGE_FAILED = 11,    // four numbers that say nothing
    G2U_SPIN_SETTLE_ACK = 13,  // the status, as after the fever's settlement
    G2U_FEVERGAME_SPIN_ACK = 20,
    G2U_FEVERGAME_SETTLE_ACK = 21,
    G2U_BONUSGAME_SPIN_ACK = 40,
    G2U_BONUSGAME_SETTLE_ACK = 41,  // the status and the lives

    U2G_SPIN_REQ = 10,  // the total bet and the number of lines; all others but the test key are empty
    U2G_SPIN_SETTLE_REQ = 13,
    U2G_FEVERGAME_SPIN_REQ = 20,
    U2G_FEVERGAME_SETTLE_REQ = 21,
    U2G_BONUSGAME_SPIN_REQ = 40,
    U2G_BONUSGAME_SETTLE_REQ = 41,
    U2G_CHEAT_REQ = 100
  };
  enum GameStatus : int32_t { GAME_STU_MAINGAME, GAME_STU_FEVERGAME, GAME_STU_BONUSGAME };
  enum BonusSymbol : int32_t {
    BONUS_SYMBOL_EXIT,  // a life is lost
    BONUS_SYMBOL_COPPER,
    BONUS_SYMBOL_SILVER,
    BONUS_SYMBOL_GOLD,
    BONUS_SYMBOL_CORAL,
    BONUS_SYMBOL_PEARL,
    BONUS_SYMBOL_NEXT  // the stage is passed
  };

  static constexpr int32_t kLines = 9;
  static constexpr int32_t kAllSamePrize = 2;  // of a fever that fills all cells
};

struct pX01_ThemeSetting {
  float m_Ratio = 1;
  int32_t m_maxBet = 0, m_minLineBet = 0, m_maxLineBet = 0, m_maxGate = 0, m_minGate = 0, m_doubleMaxBet = 0;
  std::vector<int16_t> m_vecLineBetRange;
  std::vector<pX_PJPLevel> m_pjpLevel;
  FIELDS(m_Ratio, m_maxBet, m_minLineBet, m_maxLineBet, m_maxGate, m_minGate, m_doubleMaxBet, m_vecLineBetRange,
         m_pjpLevel)
};

struct pX01_GameOdds {
  int32_t m_odds5Symbol = 0, m_odds4Symbol = 0, m_odds3Symbol = 0;
  FIELDS(m_odds5Symbol, m_odds4Symbol, m_odds3Symbol)
};

struct pX01_GameSetting {
  std::vector<pX01_GameOdds> m_vecMainSymbolOdds;  // from symbol 1, times the line bet, as the next
  std::vector<int32_t> m_vecAllSameSymbolOdds;
  std::vector<int32_t> m_vecBonusSymbolOdds;  // from copper, times the total bet, as the next
  std::vector<int32_t> m_vecBonusLevelOdds;   // by the stage that is passed
  std::vector<int32_t> m_vecDoubleSymbolOdds;
  FIELDS(m_vecMainSymbolOdds, m_vecAllSameSymbolOdds, m_vecBonusSymbolOdds, m_vecBonusLevelOdds, m_vecDoubleSymbolOdds)
};

struct pX01_RecoverData {
  int32_t m_status = 0;
  std::vector<int32_t> m_mainReelFace;
  int32_t m_curLineBet = 0, m_curSelectLine = 0, m_feverPrizeType = 0, m_feverSymbol = 0, m_feverTotalWin = 0;
  int32_t m_remainingBonusGameTimes = 0, m_bonusGamePrevResult = 0, m_bonusGameLevel = 0, m_bonusGameTotalWin = 0;
  FIELDS(m_status, m_mainReelFace, m_curLineBet, m_curSelectLine, m_feverPrizeType, m_feverSymbol, m_feverTotalWin,
         m_remainingBonusGameTimes, m_bonusGamePrevResult, m_bonusGameLevel, m_bonusGameTotalWin)
};

struct pX01_WinLine {
  int32_t m_lineIndex = 0, m_lineWin = 0;
  std::vector<uint8_t> m_isSymbolWin;  // by reel: 1 where the line's cell is part of the win
  FIELDS(m_lineIndex, m_lineWin, m_isSymbolWin)
};

struct pX01_SpinAck {
  int32_t m_nextStatus = 0, m_feverSymbol = 0, m_remainingBonusGameTimes = 0, m_totalWin = 0;
  std::vector<int32_t> m_mainReelFace;
  std::vector<pX01_WinLine> m_winLines;
  FIELDS(m_nextStatus, m_feverSymbol, m_remainingBonusGameTimes, m_totalWin, m_mainReelFace, m_winLines)
};

struct pX01_FeverSpinAck {
  int32_t m_nextStatus = 0, m_feverPrizeType = 0, m_feverSymbol = 0, m_totalWin = 0;
  std::vector<int32_t> m_mainReelFace;
  std::vector<pX01_WinLine> m_winLines;
  FIELDS(m_nextStatus, m_feverPrizeType, m_feverSymbol, m_totalWin, m_mainReelFace, m_winLines)
};

struct pX01_BonusSpinAck {
  int32_t m_nextStatus = 0, m_level = 0, m_bonusSymbol = 0, m_bonusResult = 0;
  int32_t m_bonusOdds = 0, m_bonusWin = 0, m_totalWin = 0;  // of this step; and of the whole bonus game
  FIELDS(m_nextStatus, m_level, m_bonusSymbol, m_bonusResult, m_bonusOdds, m_bonusWin, m_totalWin)
};
