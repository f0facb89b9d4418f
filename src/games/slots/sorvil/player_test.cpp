/*
 * Registers a player for PX_Sorv, with the deals that it can ask for.
 */
#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = slotPlayer("PX_Sorv");
  player.deals = {"lose", "win", "x10", "x20", "x30", "arrows", "five", "free", "jackpot", "retrigger"};
  return player;
});

}  // namespace
