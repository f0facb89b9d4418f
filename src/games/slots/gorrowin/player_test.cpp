/*
 * Registers PX_Gorrowin's player during static initialisation, adding one tap to those of
 * newerSlotPlayer.
 */
#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = newerSlotPlayer("PX_Gorrowin");
  player.deals = {"lose", "win", "big", "musthit", "jackpot", "respin"};
  player.taps.push_back("Offer/Board/Accept");
  return player;
});

}  // namespace
