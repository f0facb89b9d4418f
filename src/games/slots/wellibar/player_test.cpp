/*
 * Registers a player for this slot, with its list of deals.
 */
#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = slotPlayer("PX_Wellibar");
  player.deals = {"lose", "win", "big", "feature", "free", "jackpot"};
  return player;
});

}  // namespace
