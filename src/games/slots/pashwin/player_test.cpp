#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = slotPlayer("PX_Pashwin");
  player.deals = {"lose", "win", "big", "free", "jackpot"};
  return player;
});

}  // namespace
