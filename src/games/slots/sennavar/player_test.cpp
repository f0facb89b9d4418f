/*
 * Registers a player for Sennavar, with its deals, during static initialisation.
 */
#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = newerSlotPlayer("Sennavar");
  player.deals = {"lose", "win", "big", "bubbles", "again", "free"};
  return player;
});

}  // namespace
