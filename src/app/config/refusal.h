#pragma once

#include "engine/core/fields.h"

// What the player reads when something is refused: words, and below them the operator's name for it or else the number,
// which customer service asks for.
//
//   link->leaveWith(refusalText(P::EM_JOIN_ROOM(result)));  // "This room is full. ...\n(PLAYER_JOINROOM_ROOM_FULL)"
std::string refusalText(std::string_view name, int64_t code);

template <class E>
  requires std::is_enum_v<E>
std::string refusalText(E why) {
  return refusalText(eng::enumName(why), int64_t(why));
}
