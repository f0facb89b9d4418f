#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = slotPlayer("PX_Tiravel");
  player.deals = {"lose", "win", "big", "dinosaur", "free", "again", "jackpot"};
  return player;
});

}  // namespace
