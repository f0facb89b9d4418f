/*
 * Registers Haldrune with the shared game player and names its deals.
 */
#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = slotPlayer("PX_Haldrune");
  player.deals = {"lose", "win", "big", "wild", "jackpot", "free"};
  return player;
});

}  // namespace
