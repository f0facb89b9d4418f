#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = tablePlayer("PX_DrovikMulti", "Areas/Area 03/Cloth", "ChipBar/Row/Confirm");
  player.worthJoining = 6;
  player.deals = {"lose", "triple", "big", "win"};
  return player;
});

}  // namespace
