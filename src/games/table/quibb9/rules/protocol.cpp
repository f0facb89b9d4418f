#include "games/table/quibb9/rules/protocol.h"

namespace Quibb9 {

std::string Q9_Protocol::joinErrorText(int32_t code) {
  switch (code) {
    case JOINROOM_ERR_ROOMID:
      return "Room ID error.";
    case JOINROOM_ROOM_IS_FULL:
      return "Room is full.";
    case JOINROOM_ALREADY_IN_ROOM:
      return "You are already in room.";
    case JOINROOM_ALL_ROOM_IS_FULL:
      return "Every room is full.";
    case JOINROOM_CLIENT_VERSION_INVALID:
      return "Client version error.";
    case JOINROOM_ROOM_PASSWORD_ERROR:
      return "Password error.";
    case JOINROOM_ROOM_USED_ERROR:
      return "Create room error.";
  }
  return "Join room error.(" + std::to_string(code) + ")";
}

}  // namespace Quibb9
