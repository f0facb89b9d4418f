#pragma once

#include <cstdint>

#include "framework/game/core/bet_results.h"

namespace caldrith_machine {

// The two directions are numbered apart. The server sends 21 and 22, whatever their names say.
enum Caldrith_Protocol : uint8_t {
  G2U_JOIN_LOBBY_COMPLETED = 0,
  G2U_JOIN_ROOM_ACK = 1,
  G2U_UPDATE_BET_STATE = 2,
  G2U_ROLL_ACK = 3,
  G2U_GAME_BETTING = 11,
  G2U_GAME_PREPARE_DRAWING = 12,
  G2U_GAME_DRAWING = 13,
  G2U_GAME_RESULTING = 14,
  U2G_ROOM_LIST_ACK = 21,
  U2G_ROOM_LEAVE_ROOM_ACK = 22,
  G2U_CHEATKEY_ACK = 99,

  U2G_JOIN_ROOM_REQ = 1,
  U2G_ROLL_REQ = 2,
  U2G_FINISH_DRAWING = 3,
  U2G_FINISH_RESULTING = 4,  // a Cmd_GameResulting with nothing but its round
  U2G_ROOM_LIST_REQ = 21,
  U2G_ROOM_LEAVE_ROOM_REQ = 22,
  U2G_CHEATKEY_REQ = 99,
};

inline constexpr uint8_t MATCH_MODE_ROOM_LIST = 1;  // with any other the server chooses the room

enum BET_STATE : int32_t { NORMAL, FINAL };

using enum bet_result::Tables::Code;

enum JOIN_ROOM_ERROR_CODE : int32_t {
  PLAYER_JOINROOM_NONE,
  PLAYER_JOINROOM_SUCCESS,
  PLAYER_JOINROOM_ERR_ROOMID,
  PLAYER_JOINROOM_ROOM_IS_FULL,
  PLAYER_JOINROOM_ALREADY_IN_ROOM,
  PLAYER_JOINROOM_ALL_ROOM_IS_FULL,
  PLAYER_JOINROOM_CLIENT_VERSION_TOO_OLD,
  PLAYER_JOINROOM_SERVER_ERROR,
  PLAYER_JOINROOM_ROOM_ID_ERROR,
  PLAYER_JOINROOM_MATCH_MODE_ERROR,
  PLAYER_JOINROOM_ALREADY_BE_USED_ERROR,
  PLAYER_JOINROOM_PASSWORD_ERROR,
};

enum LEAVE_ERROR_CODE : int32_t {
  PLAYER_LEAVEROOM_NONE,
  PLAYER_LEAVEROOM_SUCCESS,
  PLAYER_LEAVEROOM_PLAYER_NOT_FOUND,
  PLAYER_LEAVEROOM_SERVER_REEOR,
};

// The free prizes add one stop of the light, or two.
enum PrizeType : uint32_t { PRIZE_TYPE_NORMAL, PRIZE_TYPE_DRAGON, PRIZE_TYPE_FREE_ONE, PRIZE_TYPE_FREE_TWO };

}  // namespace caldrith_machine
