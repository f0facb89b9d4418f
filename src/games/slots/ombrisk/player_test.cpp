#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = slotPlayer("PX_Ombrisk");
  player.deals = {"lose", "win", "big", "frame", "free", "jackpot"};
  return player;
});

}  // namespace
