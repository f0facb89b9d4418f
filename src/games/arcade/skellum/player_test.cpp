#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = lampRingPlayer("PX_Skellum");
  player.deals = {"lose", "balls", "bonus", "runs", "beaten", "win"};
  return player;
});

}  // namespace
