#pragma once

#include "games/slots/common/rules/reel_records.h"
#include "games/slots/common/rules/theme_records.h"

// The numbers and records on which the servers of the slots without a counter agree. An answer has its request's number
// and begins with a result. All requests are empty but those that say otherwise.
namespace uncounted {

struct Protocol {
  enum Command : uint8_t {
    G2U_JOIN_LOBBY_COMPLETE = 0,
    G2U_SPIN_ACK = 10,
    G2U_CHARGE_FAILED = 11,    // in its place
    G2U_SPIN_SETTLE_ACK = 13,  // the state, as after the other settlements
    G2U_FREEGAME_START_ACK = 20,
    G2U_FREEGAME_SPIN_ACK = 21,
    G2U_FREEGAME_SETTLE_ACK = 22,
    G2U_BONUSGAME_START_ACK = 30,
    G2U_BONUSGAME_SPIN_ACK = 31,
    G2U_BONUSGAME_SETTLE_ACK = 32,
    G2U_BONUSGAME_START_SETTLE_ACK = 33,
    G2U_JPGAME_START_ACK = 50,
    G2U_JPGAME_SPIN_ACK = 51,
    G2U_JPGAME_SETTLE_ACK = 52,
    G2U_CHEAT_ACK = 100,
    G2U_ALIVE_REQ = 101,  // nobody answers it
    G2U_BROADCAST_JP_ACK = 102,

    U2G_SPIN_REQ = 10,  // the line bet and the number of lines
    U2G_SPIN_SETTLE_REQ = 13,
    U2G_FREEGAME_START_REQ = 20,
    U2G_FREEGAME_SPIN_REQ = 21,
    U2G_FREEGAME_SETTLE_REQ = 22,
    U2G_BONUSGAME_START_REQ = 30,
    U2G_BONUSGAME_SPIN_REQ = 31,  // the place that the player picks
    U2G_BONUSGAME_SETTLE_REQ = 32,
    U2G_BONUSGAME_START_SETTLE_REQ = 33,
    U2G_JPGAME_START_REQ = 50,
    U2G_JPGAME_SPIN_REQ = 51,
    U2G_JPGAME_SETTLE_REQ = 52,
    U2G_CHEAT_REQ = 100  // the test panel's key
  };
  enum GameState : int32_t {
    GAME_STU_MAINGAME = 0,
    GAME_STU_FREEGAME = 1,
    GAME_STU_BONUSGAME = 2,
    GAME_STU_JPGAME = 4
  };
  static constexpr int32_t RESULT_SUCCESSFUL = 0;  // the others: framework/game/core/result_codes.h
};

struct ThemeSetting {
  int32_t m_iRatio = 1, m_iMaxBet = 0, m_iMinLineBet = 0, m_iMaxLineBet = 0, m_iMaxGate = 0, m_iMinGate = 0;
  int32_t m_iDoubleMaxBet = 0;
  std::vector<int16_t> m_vecLineBetRange;
  std::vector<pX_PJPLevel> m_pjpLevel;
  FIELDS(m_iRatio, m_iMaxBet, m_iMinLineBet, m_iMaxLineBet, m_iMaxGate, m_iMinGate, m_iDoubleMaxBet, m_vecLineBetRange,
         m_pjpLevel)
};

// The end of each recovery record: where an unfinished pick jackpot stood. Nobody goes on with one.
struct JackpotRecovery {
  int32_t m_iCurLvRemainingJPTimes = 0;
  std::vector<int32_t> m_vecJPLevelScoreRank;
  int32_t m_iCurLvAccumulateJPScores = 0, m_iCurJPLevel = 0;
  std::vector<int32_t> m_vecCurLvJPScoresMap;
  FIELDS(m_iCurLvRemainingJPTimes, m_vecJPLevelScoreRank, m_iCurLvAccumulateJPScores, m_iCurJPLevel,
         m_vecCurLvJPScoresMap)
};

}  // namespace uncounted
