#include "games/fish/player/fish_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = fishPlayer("PX_Brindor2");
  player.deals = {"lose", "win", "big", "wind", "chain", "bomb", "electric", "drill", "dragon", "flame", "boss", "level"};
  player.taps = {"Announcement/Agree", "PlayerMenu/Shoot/Left"};
  return player;
});

}  // namespace
