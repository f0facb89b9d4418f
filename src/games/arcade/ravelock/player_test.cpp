#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = tablePlayer("PX_Ravelock", "Items/Item 01");
  player.clear = "Bar/Clear";
  player.worthJoining = 60;  // never: an opening can't say that it comes late, so the server keeps it back
  player.deals = {"lose", "win", "silver", "gold", "goldplus", "kingplus", "king"};
  return player;
});

}  // namespace
