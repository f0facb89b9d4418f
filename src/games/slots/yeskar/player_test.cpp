/*
 * Registers a player for PX_Yeskar, with its named deals, during static initialisation.
 */
#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = slotPlayer("PX_Yeskar");
  player.deals = {"lose", "win", "big", "bomb", "bombs", "jackpot", "free"};
  return player;
});

}  // namespace
