/*
 * Registers a test player for this slot that asks for five named deals and picks Mode 2 when its
 * glow shows.
 */
#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = slotPlayer("PX_Gravona");
  player.deals = {"lose", "win", "big", "jackpot", "free"};
  player.answer = [](eng::Driver& d) {
    if (d.sees("Choice/Mode 2/Glow")) d.tap("Choice/Mode 2/Card");
  };
  return player;
});

}  // namespace
