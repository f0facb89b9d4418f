#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = newerSlotPlayer("PX_Zindle");
  player.deals = {"lose", "win", "x10", "x15", "fall", "same", "musthit", "jackpot", "free"};
  return player;
});

}  // namespace
