/*
 * Registers, while kIsPlayed is initialised at start-up, a player with the deals and taps listed.
 */
#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = slotPlayer("PX_Mirrowen");
  player.deals = {"lose", "win", "big", "jackpot", "eggs", "free"};
  player.taps = {"SlotBar/StartBtn", "SlotBar/TakeBtn", "Eggs/Egg 2/Shell", "Eggs/Egg 11/Shell"};
  return player;
});

}  // namespace
