#pragma once

#include <cstdint>

#include "engine/core/fields.h"

// The numbers that the server and the game share.
namespace wobblin {

enum Wobblin_Protocol : uint8_t {
  WOBBLIN_G2U_JOIN_LOBBY_COMPLETE = 0,
  WOBBLIN_G2U_JOIN_ROOM_ACK = 1,
  WOBBLIN_G2U_UPDATE_ROOM_BET_INFO = 21,
  WOBBLIN_G2U_ROOM_STATUS_BET = 22,
  WOBBLIN_G2U_ROOM_STATUS_PLAY = 23,
  WOBBLIN_G2U_ROOM_STATUS_SETTLE = 24,
  WOBBLIN_G2U_WAIT_FOR_NEXT_TURN = 25,
  WOBBLIN_G2U_ROOM_BET_STOPED = 26,
  WOBBLIN_G2U_ROOM_KICKEDOUT = 27,
  WOBBLIN_G2U_FINAL_BET_NOTIFY_ACK = 71,
  WOBBLIN_G2U_SAY_HELLO_TIMEOUT = 102,

  WOBBLIN_U2G_JOIN_ROOM_REQ = 1,
  WOBBLIN_U2G_JOINED_ROOM_READY = 5,
  WOBBLIN_U2G_ROOM_PLAY_FINISH = 60,
  WOBBLIN_U2G_ROOM_SETTLE_FINISH = 70,
  WOBBLIN_U2G_FINAL_BET_NOTIFY = 72,
  WOBBLIN_U2G_CHEATKEY_REQ = 100,
  WOBBLIN_U2G_SAY_HELLO_ACK = 101
};

struct Wobblin_Define {
  enum FINAL_BET_RESULT : int32_t {
    FINAL_BET_RESULT_BET_SUCCESS = 0,
    FINAL_BET_RESULT_MONEY_NOT_ENOUGH = 1,
    FINAL_BET_RESULT_MONEY_VALUE_ERROR = 11,
    FINAL_BET_RESULT_BET_VEC_LEN_ERROR = 12,
    FINAL_BET_RESULT_ALREADY_FINAL_BET = 13,
    FINAL_BET_RESULT_STAMP_ERROR = 14,
    FINAL_BET_RESULT_NOT_IN_ROOM = 16,
    FINAL_BET_RESULT_ROOM_STATUS_NOT_FIT = 17,
    FINAL_BET_RESULT_BET_OVER_UPPERBOUND = 19,
    FINAL_BET_RESULT_BPTBET_OVER_UPPERBOUND = 21  // of a side bet
  };
  ENUM(KICK_OUT, int32_t, KICK_OUT_NONE, KICK_OUT_ROOM_ERROR_OCCURED, KICK_OUT_BET_RACE_LOSE, KICK_OUT_PLAY_RACE_LOSE,
       KICK_OUT_SETTLE_RACE_LOSE, KICK_OUT_PLAYER_READY_NOTIFY_TIMEOUT, KICK_OUT_SERVER_SHUTDOWN,
       KICK_OUT_PLAYER_MONEY_OVER_MAX_GATE, KICK_OUT_PLAYER_MONEY_UNDER_MIN_GATE,
       KICK_OUT_PLAYER_MONEY_OVER_MAX_GATE_BUT_NOT_KICK, KICK_OUT_PLAYER_MONEY_UNDER_MIN_GATE_BUT_NOT_KICK,
       KICK_OUT_SAY_HELLO_TIMEOUT)
  ENUM(JOIN_ROOM_RESULT, int32_t, JOIN_ROOM_RESULT_SUCCESS, JOIN_ROOM_RESULT_NONE, JOIN_ROOM_RESULT_SEAT_NOT_EMPTY,
       JOIN_ROOM_RESULT_ALLROOM_FULL, JOIN_ROOM_RESULT_UNKNOW_ERROR, JOIN_ROOM_RESULT_ALREADY_IN_ROOM,
       JOIN_ROOM_RESULT_TESTROOM_FULL)
  enum BET_COLOR : int32_t { BET_COLOR_NONE = -1, BET_COLOR_RED = 1, BET_COLOR_GREEN, BET_COLOR_YELLOW };
  enum DOUBLE : int32_t { DOUBLE_NONE = -1, DOUBLE_BANK, DOUBLE_PLAYER, DOUBLE_TIE, DOUBLE_END };
  enum SYMBOL : int32_t { SYMBOL_RED_BOY, SYMBOL_SAND, SYMBOL_BULL, SYMBOL_WUKON, SYMBOL_END };
  enum RESULT : int32_t {  // what a round plays: one of the four heroes, or a fight with one of six enemies
    RESULT_ANIMAL1_NONE = -1,
    RESULT_ANIMAL1_A,  // Red Boy
    RESULT_ANIMAL1_B,  // Sand
    RESULT_ANIMAL1_C,  // Bull
    RESULT_ANIMAL1_D,  // Wukon
    RESULT_ANIMAL1_TYPE,
    RESULT_ANIMAL1_COLOR,
    RESULT_ANIMAL1_STING,
    RESULT_ANIMAL1_CANNON,
    RESULT_ANIMAL1_JP,
    RESULT_ANIMAL1_LUCKYNO,
    RESULT_PLAY_RESULT_END
  };
  enum SEAT : int32_t { SEAT_WUKON = 5 };  // the picture that the player sits down with
};

// A bet's index is colour * 4 + hero, with red, green and yellow; behind those stand the side bets.
inline constexpr int kHeroBets = 12, kBanker = 12, kTie = 13, kPlayer = 14, kBets = 15;
inline constexpr int kEverySeat = 9;
inline constexpr int32_t seatOf(int32_t luckSeatPos) { return luckSeatPos == 100 ? kEverySeat : luckSeatPos; }

inline constexpr int sideBetOf(int doubleResult) {
  return doubleResult == Wobblin_Define::DOUBLE_BANK     ? kBanker
         : doubleResult == Wobblin_Define::DOUBLE_PLAYER ? kPlayer
                                                         : kTie;
}

// The ring: twice the same twelve lamps, from the green Sand on.
inline constexpr int kLamps = 24;
inline constexpr int symbolAt(int lamp) {
  constexpr int kSymbols[] = {Wobblin_Define::SYMBOL_SAND, Wobblin_Define::SYMBOL_RED_BOY, Wobblin_Define::SYMBOL_BULL,
                              Wobblin_Define::SYMBOL_WUKON};
  return kSymbols[(lamp + 1) % kHeroBets / 3];
}
inline constexpr int colorAt(int lamp) { return Wobblin_Define::BET_COLOR_RED + (lamp + 1) % 3; }
inline constexpr int betAt(int lamp) {
  return (colorAt(lamp) - Wobblin_Define::BET_COLOR_RED) * Wobblin_Define::SYMBOL_END + symbolAt(lamp);
}

}  // namespace wobblin
