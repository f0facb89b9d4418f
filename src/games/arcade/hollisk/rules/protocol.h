#pragma once

#include "framework/game/core/bet_errors.h"

namespace hollisk {

enum Protocol : uint8_t {
  G2U_JOIN_LOBBY_COMPLETE = 10,  // result, first count, reset count, round, ThemeSetting, GameInfo
  G2U_BETTING_ACK = 105,         // result, count, round, GameResult, HistoryRecord, total win
  G2U_RESULTING_ACK = 110,       // result, count, round, GameInfo of the next race
  G2U_CHEATKEY_ACK = 150,
  U2G_BETTING_REQ = 205,    // count, a bet for each pair, fast mode, auto play
  U2G_RESULTING_REQ = 210,  // count, wrong place
  U2G_CHEATKEY_REQ = 250    // CheatKey
};

using enum bet_error::Code;

// The testers' keys: NO, an odds value each, then these.
enum CheatKey : int32_t {
  DEF_CHEAT_KEY_ODDS_NO,
  DEF_CHEAT_KEY_ODDS_3,
  DEF_CHEAT_KEY_ODDS_1000 = 15,
  DEF_CHEAT_KEY_ODDS_JACKPOTX2,
  DEF_CHEAT_KEY_ODDS_JACKPOTX3,
  DEF_CHEAT_KEY_ODDS_JACKPOTX4,
  DEF_CHEAT_KEY_ODDS_JACKPOTX5,
  DEF_CHEAT_KEY_ODDS_FREE,
  DEF_CHEAT_KEY_ODDS_DARK,
  DEF_CHEAT_KEY_ODDS_RAIN1,
  DEF_CHEAT_KEY_ODDS_RAIN2,
  DEF_CHEAT_KEY_ODDS_RAIN3,
  DEF_CHEAT_KEY_ODDS_LEGEND
};

}  // namespace hollisk
