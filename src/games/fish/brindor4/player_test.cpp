#include "games/fish/player/fish_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = fishPlayer("PX_Cadrowin");
  player.deals = {"lose", "win", "big", "level"};
  return player;
});

}  // namespace
