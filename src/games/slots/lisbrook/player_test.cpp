/*
 * Enters Lisbrook among the played games through a constant's initializer, with its deals and
 * extra taps.
 */
#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = newerSlotPlayer("PX_Lisbrook");
  player.deals = {"lose", "win", "big", "free", "more", "jackpot"};
  player.taps.insert(player.taps.end(), {"Box/Card/Go", "Shells/Shell 1/Touch", "Shells/Shell 4/Touch"});
  return player;
});

}  // namespace
