#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = newerSlotPlayer("PX_FernwickPlus");
  player.deals = {"lose", "win", "multiplied", "dusk", "x10", "x25", "x50", "musthit", "jackpot"};
  return player;
});

}  // namespace
