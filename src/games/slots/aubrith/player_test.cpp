#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = slotPlayer("PX_Aubriths");
  player.deals = {"lose", "win", "big", "fever", "all", "bonus", "star"};
  return player;
});

}  // namespace
