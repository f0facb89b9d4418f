#include "games/table/quibb9/rules/protocol.h"

namespace Quibb9 {

const char* Q9_Protocol::joinErrorId(int32_t code) {
  switch (code) {
    case JOINROOM_ERR_ROOMID:
      return "id_quibb9_room_id";
    case JOINROOM_ROOM_IS_FULL:
      return "id_quibb9_room_full";
    case JOINROOM_ALREADY_IN_ROOM:
      return "id_quibb9_in_room";
    case JOINROOM_ALL_ROOM_IS_FULL:
      return "id_quibb9_rooms_full";
    case JOINROOM_CLIENT_VERSION_INVALID:
      return "id_quibb9_version";
    case JOINROOM_ROOM_PASSWORD_ERROR:
      return "id_quibb9_password";
    case JOINROOM_ROOM_USED_ERROR:
      return "id_quibb9_create";
  }
  return "id_quibb9_join";
}

}  // namespace Quibb9
