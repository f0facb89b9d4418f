/*
 * Registers Crelix with the game player, with the deals it plays.
 */
#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = slotPlayer("PX_Crelix");
  player.deals = {"lose", "win", "x10", "big", "five", "wheel", "jackpot", "feature"};
  return player;
});

}  // namespace
