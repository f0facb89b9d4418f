#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = tablePlayer("PX_Quorrel", "Fields/Field 01", "ChipBar/Row/Confirm");
  player.deals = {"lose", "normal", "color", "animal", "level5", "free12", "allwin", "free", "extra", "bonus", "big"};
  return player;
});

}  // namespace
