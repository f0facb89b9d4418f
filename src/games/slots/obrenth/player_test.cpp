/*
 * Registers a player for this slot, with its deals, at program start.
 */
#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = slotPlayer("PX_Obrenth");
  player.deals = {"lose", "win", "big", "giant", "bag", "free", "again"};
  return player;
});

}  // namespace
