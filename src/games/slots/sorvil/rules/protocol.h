#pragma once

#include <cstdint>

#include "engine/core/fields.h"

namespace Sorvil {

constexpr int32_t kGameID = 3241;
constexpr const char* kGameName = "PX_Sorv";
constexpr int32_t TOTAL_LINES = 25;  // line bets in a total bet

// A request carries the counter that follows the last answer's; an answer begins with a result and that counter.
enum Command : uint8_t {
  SORVIL_G2U_JOIN_LOBBY_COMPLETE = 11,
  SORVIL_G2U_MAINGAME_SPIN_ACK = 111,
  SORVIL_G2U_MAINGAME_SETTLE_ACK = 112,
  SORVIL_G2U_FREEGAME_SPIN_ACK = 121,
  SORVIL_G2U_FREEGAME_SETTLE_ACK = 122,
  SORVIL_G2U_JPGAME_START_ACK = 140,
  SORVIL_G2U_JPGAME_SPIN_ACK = 141,
  SORVIL_G2U_JPGAME_SETTLE_ACK = 142,
  SORVIL_G2U_BROADCAST_JP_ACK = 143,
  SORVIL_G2U_CHEATKEY_ACK = 151,
  SORVIL_U2G_MAINGAME_SPIN_REQ = 211,
  SORVIL_U2G_MAINGAME_SETTLE_REQ = 212,
  SORVIL_U2G_FREEGAME_SPIN_REQ = 221,
  SORVIL_U2G_FREEGAME_SETTLE_REQ = 222,
  SORVIL_U2G_JPGAME_START_REQ = 240,
  SORVIL_U2G_JPGAME_SPIN_REQ = 241,
  SORVIL_U2G_JPGAME_SETTLE_REQ = 242,
  SORVIL_U2G_CHEATKEY_REQ = 251
};

enum State : int32_t { ENUM_STATE_MAIN = 0, ENUM_STATE_FREE = 1, ENUM_STATE_JP = 4 };

ENUM_CLASS(Result, int32_t, ERR_NUM_NULL = 0, ERR_NUM_PLAYER_STATE = -1, ERR_NUM_OVER_LINE_BET = -2,
           ERR_NUM_UNDER_LINE_BET = -3, ERR_NUM_BET_LEVEL = -4, ERR_NUM_MONEY_NOT_ENOUGH_BET = -5,
           ERR_NUM_MONEY_OVER_MAXGATE = -6, ERR_NUM_MONEY_UNDER_MINGATE = -7, ERR_NUM_BANKRUPTCY = -20,
           ERR_NUM_CHARGE_TIME_OUT = -21, ERR_NUM_CHEATKEY = -30, ERR_NUM_JP_NO_RESPONSE = -1001,
           ERR_NUM_JP_SERVER_ERROR = -1002, ERR_NUM_JP_ASK_WIN_ERROR = -1003)

enum Symbol : uint8_t {
  SYMBOL_9,
  SYMBOL_10,
  SYMBOL_J,
  SYMBOL_Q,
  SYMBOL_K,
  SYMBOL_A,
  SYMBOL_Role4,
  SYMBOL_Role3,
  SYMBOL_Role2,
  SYMBOL_Role1,
  SYMBOL_HAS_FRAME_MIN,  // from here to the wild: the same ten in a frame of flames, which shoots arrows
  SYMBOL_Wild = 20,
  SYMBOL_Scatter,
  SYMBOL_MAX  // in the place of a second symbol: there is none
};

constexpr bool IS_SYMBOL_HAS_FRAME(uint8_t symbol) { return symbol >= SYMBOL_HAS_FRAME_MIN && symbol <= SYMBOL_Wild; }
constexpr uint8_t NO_FRAME_SYMBOL_ID(uint8_t symbol) {
  return symbol >= SYMBOL_HAS_FRAME_MIN && symbol < SYMBOL_Wild ? uint8_t(symbol - SYMBOL_HAS_FRAME_MIN) : symbol;
}

// What a tester asks the next spin for.
enum CheatKey : int32_t {
  DEF_NO_CHEATKEY = 0,
  DEF_CHEATKEY_10 = 1,
  DEF_CHEATKEY_20 = 2,
  DEF_CHEATKEY_30 = 3,
  DEF_CHEATKEY_FEATURE = 4,
  DEF_CHEATKEY_FREEGAME = 5,
  DEF_CHEATKEY_FREEGAME_AGAIN = 6,
  DEF_CHEATKEY_FIVEOFKIND = 7,
  DEF_CHEATKEY_NOWIN = 8,
  DEF_CHEATKEY_ROLE1 = 157,  // five of them; then of the others
  DEF_CHEATKEY_ROLE4 = 160,
  DEF_CHEATKEY_0_5x = 161,
  DEF_CHEATKEY_5_10x = 162
};

}  // namespace Sorvil
