#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = lampRingPlayer("PX_Skellum");
  player.deals = {"lose", "balls", "bonus", "win"};
  return player;
});

}  // namespace
