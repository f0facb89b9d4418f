/*
 * Registers a player for this slot, with seven named deals, through a constant's initialiser.
 */
#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = slotPlayer("PX_Gondrel2");
  player.deals = {"lose", "win", "big", "jackpot", "crane", "wild", "free"};
  return player;
});

}  // namespace
