/*
 * Registers Dromwell with the game player, with the deals it plays.
 */
#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = newerSlotPlayer("PX_Dromwell");
  player.deals = {"lose", "win", "scatter3", "x10", "x20", "x50", "musthit", "jackpot"};
  return player;
});

}  // namespace
