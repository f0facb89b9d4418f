#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = lampRingPlayer("PX_Plovett");
  player.deals = {"lose", "runs", "bonus", "win"};
  return player;
});

}  // namespace
