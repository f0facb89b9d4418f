#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = lampRingPlayer("PX_Plovett");
  player.deals = {"lose", "runs", "bonus", "balls", "beaten", "win"};
  return player;
});

}  // namespace
