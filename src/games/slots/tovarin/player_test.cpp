/*
 * Registers a slot player with its seven deals during static initialisation.
 */
#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = slotPlayer("PX_Tovarin");
  player.deals = {"lose", "win", "big", "arrow", "arrowfree", "free", "jackpot"};
  return player;
});

}  // namespace
