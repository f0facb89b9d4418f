#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = tablePlayer("PX_Quorrel", "Fields/Field 01", "ChipBar/Row/Confirm");
  player.deals = {"lose", "color", "animal", "free", "extra", "bonus", "big"};
  return player;
});

}  // namespace
