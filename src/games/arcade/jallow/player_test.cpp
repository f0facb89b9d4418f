#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = lampRingPlayer("PX_Jallow");
  player.deals = {"lose", "door", "beaten", "runs", "balls", "bonus", "win"};
  return player;
});

}  // namespace
