/*
 * Adds Jevrin 7 to the game player with six named deals, through the initialiser of a constant.
 */
#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = newerSlotPlayer("PX_Jevrin7");
  player.deals = {"lose", "win", "big", "jackpot", "retrigger", "free"};
  return player;
});

}  // namespace
