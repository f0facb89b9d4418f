/*
 * Registers a scripted player for PX_Talquin during static initialisation, with six deals and taps
 * on two eggs.
 */
#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = slotPlayer("PX_Talquin");
  player.deals = {"lose", "win", "big", "jackpot", "eggs", "free"};
  player.answer = [](eng::Driver& d) { tapFirst(d, {"Eggs/Egg 3/Shell", "Eggs/Egg 8/Shell"}); };
  return player;
});

}  // namespace
