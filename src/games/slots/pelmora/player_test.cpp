#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = slotPlayer("PX_Pelmora");
  player.deals = {"lose", "win", "big", "cat", "same", "some", "jackpot", "fever"};
  player.taps.push_back("Watches/Watch 2/Closed");
  return player;
});

}  // namespace
