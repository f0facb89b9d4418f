#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = slotPlayer("PX_Fernwick");
  player.deals = {"lose", "win", "scatter4", "x10", "x20", "x50", "jackpot"};
  return player;
});

}  // namespace
