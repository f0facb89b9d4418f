#include "games/test/game_player.h"

namespace {

// A full board leads into the normal free game, so this player chooses the other one.
const bool kIsPlayed = addPlayer([] {
  GamePlayer player = newerSlotPlayer("PX_Remblatto");
  player.deals = {"lose", "win", "big", "musthit", "jackpot", "pool", "free_pool", "step_pool", "free"};
  player.taps.push_back("Choice/Step/Card");
  return player;
});

}  // namespace
