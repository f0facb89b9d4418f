#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = slotPlayer("PX_Voskarn");
  player.deals = {"lose", "win", "x10", "x20", "x30", "jackpot", "bags", "free"};
  player.taps.push_back("Row/Mode 5/Card");
  return player;
});

}  // namespace
