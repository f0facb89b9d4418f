/*
 * Defines the numbers that stand for commands, symbols and prizes between client and server, and
 * the rules that tie symbols to bets. The enumerators' values are part of the protocol, so their
 * order must not change. Bets have one index: 0 to 11 are pairs of animal and colour, 12 to 14 the
 * cards.
 */
#pragma once

#include "engine/core/fields.h"
#include "framework/game/core/bet_results.h"

namespace animal_ring {

// Each direction counts for itself, so a number can occur twice: 1 is the answer to a join from
// the server and the request for it from the client.
enum Command : uint8_t {  // of the game in a room
  ANIMAL_G2U_JOIN_LOBBY_COMPLETE = 0,
  ANIMAL_G2U_JOIN_ROOM_ACK = 1,
  ANIMAL_G2U_GAME_BETTING = 2,
  ANIMAL_G2U_GAME_STOP_BETTING = 3,
  ANIMAL_G2U_GAME_DRAWING = 4,
  ANIMAL_G2U_GAME_RESULTING = 5,
  ANIMAL_G2U_UPDATE_BET_STATE = 20,
  ANIMAL_G2U_BET_ACK = 30,
  ANIMAL_U2G_JOIN_ROOM_REQ = 1,
  ANIMAL_U2G_GAME_DRAWING_ACK = 4,
  ANIMAL_U2G_GAME_RESULTING_ACK = 5,
  ANIMAL_U2G_BET_REQ = 30,
  ANIMAL_U2G_CHEAT_REQ = 80,
  ANIMAL_U2G_CLIENT_LOG = 81
};
enum SingleCommand : uint8_t {
  QR_G2U_JOIN_LOBBY_COMPLETE = 0,
  QR_G2U_BET_ACK = 30,
  QR_G2U_SETTLE_ACK = 31,
  QR_U2G_BET_REQ = 30,
  QR_U2G_SETTLE_REQ = 31,
  QR_U2G_CHEAT_REQ = 80
};

struct QuorrelProtocol {
  ENUM(EM_PLAYER_JOINROOM_ERROR, int8_t, PLAYER_JOINROOM_SUCCESS, PLAYER_JOINROOM_ERR_ROOMID,
       PLAYER_JOINROOM_ROOM_IS_FULL, PLAYER_JOINROOM_ALREADY_IN_ROOM, PLAYER_JOINROOM_ALL_ROOM_IS_FULL,
       PLAYER_JOINROOM_CLIENT_VERSION_INVALID)
};

enum SYMBOL_COLOR : int8_t { COLOR_ERROR, COLOR_RED, COLOR_GREEN, COLOR_YELLOW };
enum SYMBOL_ANIMAL : int8_t { ANIMAL_NONE, ANIMAL_LION, ANIMAL_ZEBRA, ANIMAL_PENGUIN, ANIMAL_SQUIRREL };
enum MAIN_PRIZE : int8_t {
  PRIZE_ERROR,
  PRIZE_NORMAL,
  PRIZE_COLOR,
  PRIZE_ANIMAL,
  PRIZE_FREE_RUN,
  PRIZE_EXTRA_ODDS,
  PRIZE_BONUS
};
// Red, black and joker are 0, 1 and 2, the same order as the card bets after kMainBets; pokerWins
// depends on that.
enum POKER_PRIZE : int8_t {
  POKER_PRIZE_NONE = -1,
  POKER_PRIZE_RED,
  POKER_PRIZE_BLACK,
  POKER_PRIZE_JOKER,
  POKER_PRIZE_ALLWIN
};
using EM_BET_RESULT_TYPE = bet_result::Rings::Code;
using enum bet_result::Rings::Code;

constexpr int8_t kFinalBet = 1;
constexpr int kMainBets = 12, kBets = 15;  // red, green, yellow, each from the squirrel to the lion; then the cards
constexpr int kTenths = 10;                // amounts are tenths of a credit

constexpr bool isColor(int color) { return color >= COLOR_RED && color <= COLOR_YELLOW; }
constexpr bool isAnimal(int animal) { return animal >= ANIMAL_LION && animal <= ANIMAL_SQUIRREL; }
// The board runs from squirrel to lion, against the order of the enum, hence 4 - animal. A red
// squirrel is 0 * 4 + 0 = 0, a green lion 1 * 4 + 3 = 7, a yellow lion 11.
constexpr int betIndex(int animal, int color) {  // -1: there is no such pair
  return isAnimal(animal) && isColor(color) ? (color - 1) * 4 + (4 - animal) : -1;
}
// Bet 13 is 13 - 12 = 1 and wins on black. POKER_PRIZE_NONE is -1 and matches no card bet, while
// POKER_PRIZE_ALLWIN pays all three.
constexpr bool pokerWins(int betIndex, int pokerPrize) {
  return betIndex >= kMainBets && (pokerPrize == POKER_PRIZE_ALLWIN || betIndex - kMainBets == pokerPrize);
}

}  // namespace animal_ring
