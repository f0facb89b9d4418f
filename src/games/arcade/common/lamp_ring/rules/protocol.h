#pragma once

#include "engine/core/fields.h"
#include "framework/game/core/bet_results.h"

// The numbers that the lamp rings and their servers agree on.
namespace lamp_ring {

enum G2U : uint8_t {
  G2U_JOIN_LOBBY_COMPLETE,
  G2U_JOIN_ROOM_ACK,
  G2U_GAME_BETTING,
  G2U_GAME_STOP_BETTING,
  G2U_GAME_DRAWING,
  G2U_GAME_RESULTING,
  G2U_BET_ACK = 10,
  G2U_UPDATE_BET_STATE = 20
};
enum U2G : uint8_t {
  U2G_JOIN_ROOM_REQ = 1,
  U2G_GAME_DRAWING_ACK = 4,
  U2G_GAME_RESULTING_ACK,
  U2G_BET_REQ = 10,
  U2G_CHEAT_REQ = 30,
  U2G_CLIENT_LOG = 40
};

// The twelve main fields go figure by figure, each in its three colours; both halves of the ring repeat them.
inline constexpr int kLamps = 24, kMainFields = 12, kFields = 15, kFigures = 4, kColours = 3;
enum BetId : int8_t { BET_ID_BACCARAT_DRAW = kMainFields, BET_ID_BACCARAT_BANKER, BET_ID_BACCARAT_PLAYER };
enum People : int8_t { PEOPLE_NONE, PEOPLE_MONKEY, PEOPLE_PIG, PEOPLE_MONK, PEOPLE_BULL };
enum Colour : int8_t { COLOR_ERROR, COLOR_RED, COLOR_GREEN, COLOR_YELLOW };
enum Baccarat : int8_t {
  SYMBOL_BACCARAT_NONE = -1,
  SYMBOL_BACCARAT_BANKER,
  SYMBOL_BACCARAT_DRAW,
  SYMBOL_BACCARAT_PLAYER
};
enum Enemy : int8_t { ENEMY_NONE, ENEMY_GOD, ENEMY_DRAGON, ENEMY_PRINCESS, ENEMY_SPIDER };

enum MainPrize : int8_t {
  MAIN_PRIZE_ERROR = -1,
  MAIN_PRIZE_NORMAL,
  MAIN_PRIZE_HIGH_ODDS,
  MAIN_PRIZE_SAME_PEOPLE,
  MAIN_PRIZE_LAST_1,  // two lamps in a row
  MAIN_PRIZE_LAST_2,
  MAIN_PRIZE_LAST_3,
  MAIN_PRIZE_RANDOM,
  MAIN_PRIZE_FOUR_SIDE,
  MAIN_PRIZE_FOUR_PEOPLE,
  MAIN_PRIZE_ALL_BULL,
  MAIN_PRIZE_ALL_MONK,
  MAIN_PRIZE_ALL_PIG,
  MAIN_PRIZE_ALL_MONKEY,
  MAIN_PRIZE_ALL_RED,
  MAIN_PRIZE_ALL_GREEN,
  MAIN_PRIZE_ALL_YELLOW,
  MAIN_PRIZE_ALL_LIGHT,
  MAIN_PRIZE_BONUS
};

// A tester's key is one of these, or a kind of prize. The fake ones lose the fight against that enemy.
enum Cheat : int8_t { CHEAT_NONE = -1, CHEAT_FAKE_GOD = 18, CHEAT_FAKE_DRAGON, CHEAT_FAKE_PRINCESS, CHEAT_FAKE_SPIDER };

inline constexpr int8_t kFinalBet = 1;

constexpr int8_t figureAt(int lamp) { return int8_t(lamp % kMainFields / kColours + 1); }
constexpr int8_t colourAt(int lamp) { return int8_t(lamp % kColours + 1); }
constexpr bool isBaccarat(int outcome) {
  return outcome >= SYMBOL_BACCARAT_BANKER && outcome <= SYMBOL_BACCARAT_PLAYER;
}
constexpr int baccaratField(int outcome) {  // -1: none
  constexpr int kByOutcome[] = {BET_ID_BACCARAT_BANKER, BET_ID_BACCARAT_DRAW, BET_ID_BACCARAT_PLAYER};
  return isBaccarat(outcome) ? kByOutcome[outcome] : -1;
}

struct Protocol {
  ENUM(EM_PLAYER_JOINROOM_ERROR, int8_t, PLAYER_JOINROOM_SUCCESS, PLAYER_JOINROOM_ERR_ROOMID,
       PLAYER_JOINROOM_ROOM_IS_FULL, PLAYER_JOINROOM_ALREADY_IN_ROOM, PLAYER_JOINROOM_ALL_ROOM_IS_FULL,
       PLAYER_JOINROOM_CLIENT_VERSION_INVALID)
  using EM_BET_RESULT_TYPE = bet_result::Rings::Code;
  using enum bet_result::Rings::Code;
};

// Where the games' talk with their servers differs.
struct Traits {
  int32_t id = 0;
  const char* name = "";
  bool isTimed = true;          // the server runs the rounds by its clock
  bool tellsTime = true;        // the opening names the betting time, and the seconds that are left follow
  bool hasDoors = false;        // the draw names the enemy behind them
  int32_t clickLog = 0;         // of a bet that is sent; 0: none
  bool locksLocalHome = false;  // without a session there is no lobby to go to
};

}  // namespace lamp_ring
