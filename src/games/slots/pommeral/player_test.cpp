#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = slotPlayer("PX_Pommeral");
  player.deals = {"lose", "win", "big", "jackpot", "eggs", "free"};
  player.taps.push_back("Choice/Mode 3/Card");
  return player;
});

}  // namespace
