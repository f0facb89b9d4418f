/*
 * Adds a player for PX_Veltora with its named deals while the program's constants are initialized.
 */
#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = slotPlayer("PX_Veltora");
  player.deals = {"lose", "win", "big", "listen", "again", "same", "all"};
  return player;
});

}  // namespace
