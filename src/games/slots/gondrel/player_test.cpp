#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = slotPlayer("PX_Gondrel");
  player.deals = {"lose", "win", "big", "jackpot", "retrigger", "free"};
  return player;
});

}  // namespace
