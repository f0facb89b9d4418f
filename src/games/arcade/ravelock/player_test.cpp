#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = tablePlayer("PX_Ravelock", "Items/Item 01");
  player.deals = {"lose", "win", "silver", "goldplus", "king"};
  return player;
});

}  // namespace
