#pragma once

#include "framework/game/jackpot/pjp_level.h"
#include "games/slots/common/rules/reel_records.h"

// The protocol that Haldrune, Jevrin 7 and the Gondrels share, with the records in wire order. A request and its answer
// have the same number. Requests begin with the counter; answers with a result and that counter.
namespace line_slots {

enum Command : uint8_t {
  JOIN_LOBBY_COMPLETE = 0,  // the counter's period, ThemeSettings, the game's settings and recovery data, JPSetting
  REEL_INFO = 1,            // answer: Slot_ReelInfo
  MAIN_GAME_SPIN = 10,      // request: the line bet; answer: an ErrorCode, then the game's own
  MAIN_GAME_SETTLE = 11,    // answer: the GameState
  FREE_GAME_START = 20,
  FREE_GAME_SPIN = 21,
  FREE_GAME_SETTLE = 22,  // answer: the GameState
  JPGAME_START = 30,      // these three and the broadcast are the shared jackpot's
  JPGAME_SPIN = 31,
  JPGAME_SETTLE = 32,
  CHEAT = 100,  // a key, and an ErrorCode: neither has a counter
  BROADCAST_JP = 200
};

enum GameState : int32_t { GAME_STU_MAINGAME, GAME_STU_FREE_START, GAME_STU_FREEGAME, GAME_STU_JPGAME };

ENUM_CLASS(ErrorCode, int32_t, ERROR_NONE, CHEAT_NOT_ENABLE, CHEATKEY_OUT_OF_RANGE, CHARGE_BET_ILLEGAL,
           CHARGE_LACK_MONEY, CHARGE_TIMEOUT, CHARGE_UNKOWN_FAIL)

struct ThemeSettings {
  int32_t m_iMinBalance = 0, m_iMaxBalance = 0;  // credits that may play: from, and below; below 1: no limit
  int32_t m_iRatio = 0, m_iMinLineBet = 0, m_iMaxLineBet = 0;
  std::vector<int32_t> m_vec_iLineBetLevel;
  FIELDS(m_iMinBalance, m_iMaxBalance, m_iRatio, m_iMinLineBet, m_iMaxLineBet, m_vec_iLineBetLevel)
};

struct SymbolOdds {
  std::vector<int32_t> m_vecOdds;  // for five in a row, four, three and two
  FIELDS(m_vecOdds)
};

struct RecoverData {  // where the player stands at the join; the faces in the server's order
  int32_t m_iNextGameStatus = 0, m_iLineBet = 0, m_iTotalBet = 0;
  int32_t m_iFreeCurrentRunTimes = 0, m_iFreeTotalTimes = 0, m_iTotalWin = 0;
  std::vector<uint8_t> m_vec_ucMainReelMatix, m_vec_ucReelMatix;
  FIELDS(m_iNextGameStatus, m_iLineBet, m_iTotalBet, m_iFreeCurrentRunTimes, m_iFreeTotalTimes, m_iTotalWin,
         m_vec_ucMainReelMatix, m_vec_ucReelMatix)
};

struct JPSetting {
  int32_t m_iJPMode = 0;
  std::vector<pX_PJPLevel> m_pjpLevel;
  std::vector<int32_t> m_vecJPBroadcastValue;
  FIELDS(m_iJPMode, m_pjpLevel, m_vecJPBroadcastValue)
};

// The rows that the 15 lines run through, reel by reel; 0 is the top row.
inline constexpr const char* kFifteenLines[] = {"11111", "00000", "22222", "01210", "21012", "10001", "12221", "00122",
                                                "22100", "10121", "12101", "01110", "21112", "01010", "21212"};

}  // namespace line_slots
