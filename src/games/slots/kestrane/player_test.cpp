/*
 * Registers Kestrane's player and the deals it plays during static initialisation.
 */
#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = newerSlotPlayer("PX_Kestrane");
  player.deals = {"lose", "win", "big", "musthit", "jackpot", "free"};
  return player;
});

}  // namespace
