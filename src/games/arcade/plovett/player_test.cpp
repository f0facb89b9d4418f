#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = lampRingPlayer("PX_Plovett");
  player.worthJoining = 60;  // never: an opening can't say that it comes late, so the server keeps it back
  player.deals = {"lose", "runs", "bonus", "balls", "beaten", "win"};
  return player;
});

}  // namespace
