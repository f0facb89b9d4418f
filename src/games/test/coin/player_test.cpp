#include "games/test/coin/coin.h"
#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  coin::open();
  GamePlayer player = slotPlayer("PX_Gravona");
  player.deals = {"lose", "win", "big"};
  return player;
});

}  // namespace
