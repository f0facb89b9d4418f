/*
 * Pairs the outcome of a command with a fixed number and text, and builds the JSON answer that
 * carries them. The constants are compile-time values, so a handler picks one and calls reply on
 * it, with a payload or without. Success and refusal have the same shape: they differ in the
 * values under "result", and "data" is there when a payload was given.
 */
#pragma once

#include "platform_slots/offline/core/tables.h"

namespace VyrnSlotGame {

struct LS_Status {
  int id;
  // A view, not a copy: the text must outlive the status, as the literals below do.
  std::string_view msg;

  // The whole reply: of a refusal, and of a command that has something to tell.
  Json reply() const { return Json::object().set("result", Json::object().set("id", id).set("msg", msg)); }
  // Starts from the bare reply and puts the payload beside "result", as in {"result": {"id": 0,
  // "msg": "OK"}, "data": ...}.
  Json reply(Json data) const { return reply().set("data", std::move(data)); }
};

// What the platform's game servers put under "result". Clients go by the id: some refusals say "OK".
struct LS_GameStatusCode {
  static constexpr LS_Status STATUS_CODE_OK{0, "OK"};
  static constexpr LS_Status STATUS_CODE_ERR_CMD_NOT_FOUND{1, "CMD NOT FOUND ERROR"};
  static constexpr LS_Status STATUS_CODE_ERR_DATA_FIELD{2, "DATA FIELD ERROR"};
  static constexpr LS_Status STATUS_CODE_ERR_CMD_IMP{3, "CMD IMPLEMENT ERROR"};
  static constexpr LS_Status STATUS_CODE_ERR_USER_NOT_EXIST{4, "USER DOES NOT EXIST"};
  static constexpr LS_Status STATUS_CODE_ERR_TOKEN_EXPIRED{5, "TOKEN EXPIRED"};
  static constexpr LS_Status STATUS_CODE_ERR_SIGNATURE{6, "SIGNATURE ERROR"};
  static constexpr LS_Status STATUS_CODE_ERR_JSON_FORMAT{7, "JSON DATA FORMAT ERROR"};
  static constexpr LS_Status STATUS_CODE_ERR_SET_SESSION{8, "ERROR SETTING SESSION"};
  static constexpr LS_Status STATUS_CODE_ERR_SET_SHARD_INFO{9, "ERROR SETTING SHARD INFO"};
  static constexpr LS_Status STATUS_CODE_ERR_USER_HAD_BEEN_SUSPENDED{10, "SUSPENDED ACCOUNT"};
  // The numbers are written out and do not follow the order of the lines, so a new status needs
  // one that no other line has.
  static constexpr LS_Status STATUS_CODE_ERR_EXCEPTION{9999, "EXCEPTION ERROR"};
  static constexpr LS_Status STATUS_CODE_ERR_ANOTHER_DEVICE_IS_PLAYING{20, "ANOTHER DEVICE IS PLAYING NOW"};
  static constexpr LS_Status STATUS_CODE_ERR_COIN_NOT_ENOUGH{21, "HAVE NOT ENOUGH COIN"};
  static constexpr LS_Status STATUS_CODE_ERR_LEVEL_AND_BET_NOT_ENOUGH{22, "HAVE NOT ENOUGH LEVEL AND BET"};
  static constexpr LS_Status STATUS_CODE_ERR_LEVEL_NOT_ENOUGH_IN_HRC{23, "LEVEL NOT ENOUGH TO PLAY HIGH ROLLER CENTER"};
  static constexpr LS_Status STATUS_CODE_ERR_SPIN_AUTH{24, "SPIN AUTHENTICATION FAILED"};
  static constexpr LS_Status STATUS_CODE_ERR_GAME_SESSION_MISSING{25, "GAME SESSION MISSING"};
  // From 26 to 32 the text equals that of id 0, so a test of msg alone cannot tell these from
  // success.
  static constexpr LS_Status STATUS_CODE_ERR_BET_ALREADY_CONSUMED{26, "OK"};
  static constexpr LS_Status STATUS_CODE_ERR_BET_DATA_NOT_EXISTS{27, "OK"};
  static constexpr LS_Status STATUS_CODE_ERR_USER_IS_PLAYING_SOCKET_GAME{28, "OK"};
  static constexpr LS_Status STATUS_CODE_ERR_MAINGAME_STATE_EXCEPTION{29, "OK"};
  static constexpr LS_Status STATUS_CODE_ERR_BONUSGAME_STATE_EXCEPTION{30, "OK"};
  static constexpr LS_Status STATUS_CODE_ERR_FEVERGAME_STATE_EXCEPTION{31, "OK"};
  static constexpr LS_Status STATUS_CODE_ERR_GAME_IS_UNDER_CONSTRUCTION{32, "OK"};
};

}  // namespace VyrnSlotGame
