/*
 * Gives the words for a refused seat. Four results have a message of their own, built by
 * GameErrorCode::withNumber; the others share one localized text.
 */
#pragma once

#include "app/config/game_error_code.h"
#include "app/text/localization_system.h"

// What some tables' servers answer when a player asks for a seat, and the words for a refusal.
namespace room_result {

// The values count up from 0, so PLAYER_JOINROOM_ROOM_FULL is 3; an entry put in between would
// shift those after it.
enum Code : int32_t {
  PLAYER_JOINROOM_NONE,
  PLAYER_JOINROOM_SUCCESS,
  PLAYER_JOINROOM_KIOSKID_ERROR,
  PLAYER_JOINROOM_ROOM_FULL,
  PLAYER_JOINROOM_ALREADY_IN_ROOM,
  PLAYER_JOINROOM_ALL_ROOM_FULL,
  PLAYER_JOINROOM_CLIENT_VERSION_TOO_OLD,
  PLAYER_JOINROOM_SERVER_NOT_FIND_KIOSK,
  PLAYER_JOINROOM_SERVER_ERROR
};

inline std::string textOf(int32_t result) {
  using plexaslib::GameErrorCode;
  switch (result) {
    case PLAYER_JOINROOM_ROOM_FULL:
      return GameErrorCode::withNumber(GameErrorCode::ERRORID_THIS_ROOM_IS_FULL, "\n");
    case PLAYER_JOINROOM_ALREADY_IN_ROOM:
      return GameErrorCode::withNumber(GameErrorCode::ERRORID_PLAYER_ALREADY_IN_ROOM, "\n");
    case PLAYER_JOINROOM_ALL_ROOM_FULL:
      return GameErrorCode::withNumber(GameErrorCode::ERRORID_ALL_ROOMS_ARE_FULL, "\n");
    case PLAYER_JOINROOM_CLIENT_VERSION_TOO_OLD:
      return GameErrorCode::withNumber(GameErrorCode::JOINGAME_VERSION_NOT_MATCHED, "\n");
    // NONE and SUCCESS end here as well, so the caller has to sort out a success before asking for
    // words.
    default:
      return LocalizationSystem::GetLocalizedValue("id_room_error");
  }
}

}  // namespace room_result
