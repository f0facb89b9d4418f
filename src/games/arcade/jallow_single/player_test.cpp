#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = lampRingPlayer("PX_JallowSP");
  player.deals = {"lose", "runs", "big", "balls", "bonus", "beaten", "door", "win"};
  player.taps = {"ChipBar/Row/Take"};
  player.isTimed = false;
  return player;
});

}  // namespace
