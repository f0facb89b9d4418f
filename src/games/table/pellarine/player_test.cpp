#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = tablePlayer("PX_Pellarine", "Areas/Area 03/Cloth");
  player.clear = "BetBar/Clear";
  player.worthJoining = 6;
  player.deals = {"lose", "split", "allwin", "triple", "win"};
  return player;
});

}  // namespace
