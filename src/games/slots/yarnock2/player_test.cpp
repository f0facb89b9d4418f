#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = slotPlayer("PX_Yarnock2");
  player.deals = {"lose", "win", "big", "free", "jackpot", "fall", "cleared", "mystery"};
  return player;
});

}  // namespace
