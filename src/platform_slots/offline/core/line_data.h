#pragma once

#include "platform_slots/offline/core/tables.h"

namespace VyrnSlotGame {

// The paylines of all games: for each line, by its id, the row in which it crosses each reel.
struct LS_LineDataEX {
  // set: "Common", or a game's own ("Pindlecot/0" where it has several). Throws when there is none of that size.
  static const LS_Grid& lines(std::string_view set, int reels, int rows);
};

}  // namespace VyrnSlotGame
