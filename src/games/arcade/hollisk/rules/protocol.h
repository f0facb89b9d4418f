#pragma once

#include <cstdint>
#include <string_view>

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

enum ErrNum : int32_t {
  ERR_NUM_NULL = 0,
  ERR_NUM_PLAYER_STATE = -1,
  ERR_NUM_OVER_LINE_BET = -2,
  ERR_NUM_UNDER_LINE_BET = -3,
  ERR_NUM_BET_LEVEL = -4,
  ERR_NUM_PLAYER_MONEY_NOT_ENOUGH_BET = -5,
  ERR_NUM_PLAYER_MONEY_OVER_MAX_GATE = -6,
  ERR_NUM_PLAYER_MONEY_UNDER_MIN_GATE = -7,
  ERR_NUM_BET_OVER_MAXGATE = -8,
  ERR_NUM_BET_UNDER_MINGATE = -9,
  ERR_NUM_PLAYER_BANKRUPTCY = -20,
  ERR_CHARGE_TIME_OUT = -21,
  ERR_CHEATKEY = -30
};
std::string_view textOf(int32_t errNum);  // for the player; "" where there are no words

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
