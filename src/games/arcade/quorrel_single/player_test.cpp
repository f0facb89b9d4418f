#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = tablePlayer("PX_QuorrelSP", "Fields/Field 01", "ChipBar/Row/Confirm");
  player.isTimed = false;
  player.deals = {"lose", "color", "animal", "free", "extra", "level5", "big"};
  player.taps = {"ChipBar/Row/Take"};
  return player;
});

}  // namespace
