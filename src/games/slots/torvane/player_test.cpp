#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = slotPlayer("PX_Torvane");
  player.deals = {"lose", "win", "big", "strike", "free", "jackpot"};
  player.taps.insert(player.taps.end(), {"Main/Ladies/Athena/Touch", "Main/Ladies/Vines/Touch"});
  return player;
});

}  // namespace
