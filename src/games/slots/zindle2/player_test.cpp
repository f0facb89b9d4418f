#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = slotPlayer("PX_Zindle2");
  player.deals = {"lose", "win", "x15", "purple", "fall", "mystery", "same", "jackpot", "free"};
  return player;
});

}  // namespace
