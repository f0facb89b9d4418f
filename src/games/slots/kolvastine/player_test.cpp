/*
 * Registers a player with seven deals and a tap for each of the fourteen trees, named from 1.
 */
#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = slotPlayer("PX_Kolvastine");
  player.deals = {"lose", "win", "big", "wild", "bonus", "car", "jackpot"};
  for (int stop = 1; stop <= 14; ++stop) player.taps.push_back("Drive/Stops/Stop " + std::to_string(stop) + "/Tree");
  return player;
});

}  // namespace
