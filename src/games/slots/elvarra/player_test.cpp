#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = slotPlayer("PX_Elvarra");
  player.deals = {"lose", "win", "big", "respin", "respin3", "free", "free4", "jackpot"};
  return player;
});

}  // namespace
