/*
 * Enrols a player for PX_Murrelin during static initialisation, with the deals to play and the
 * dive's buttons to tap.
 */
#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = slotPlayer("PX_Murrelin");
  player.deals = {"lose", "win", "big", "fever", "all", "false", "bonus", "star"};
  player.taps.push_back("Dive/Start");
  for (const char* chest : {"2", "5", "1", "6", "3", "4"}) player.taps.push_back(std::string("Chests/Chest ") + chest);
  return player;
});

}  // namespace
