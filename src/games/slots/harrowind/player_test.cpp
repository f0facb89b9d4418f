/*
 * Registers Harrowind's player for the game tests at static initialization, with its deals and the
 * dishes it taps.
 */
#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = slotPlayer("PX_Harrowind");
  player.deals = {"lose", "win", "big", "teaser", "fever", "gifts", "oven", "walk"};
  for (const char* dish : {"3", "1", "5", "2", "4"}) player.taps.push_back(std::string("Dishes/Dish ") + dish);
  return player;
});

}  // namespace
