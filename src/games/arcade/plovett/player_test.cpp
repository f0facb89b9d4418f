#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = tablePlayer("PX_Plovett", "Fields/Figure 4/Field 2", "ChipBar/Row/Confirm");
  player.deals = {"lose", "runs", "bonus", "win"};
  return player;
});

}  // namespace
