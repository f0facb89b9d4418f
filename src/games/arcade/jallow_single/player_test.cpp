#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = tablePlayer("PX_JallowSP", "Fields/Figure 4/Field 2", "ChipBar/Row/Confirm");
  player.deals = {"lose", "runs", "big", "win"};
  player.taps = {"ChipBar/Row/Take"};
  player.isTimed = false;
  return player;
});

}  // namespace
