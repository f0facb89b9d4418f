#include "games/fish/player/fish_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = fishPlayer("PX_Brindor2");
  player.deals = {"lose", "win", "big", "level", "boss", "dragon", "flame"};
  return player;
});

}  // namespace
