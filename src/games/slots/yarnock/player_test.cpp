/*
 * Adds a player for PX_Yarnock with ten named deals when a namespace constant is initialised.
 */
#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = slotPlayer("PX_Yarnock");
  player.deals = {"lose", "win", "wild", "big", "fever", "all", "bonus", "skill", "musthit", "jackpot"};
  return player;
});

}  // namespace
