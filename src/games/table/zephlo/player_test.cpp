#include "games/test/game_player.h"

namespace {

GamePlayer playerOf(std::string name) {
  GamePlayer player = tablePlayer(std::move(name), "Areas/Area 04/Cloth");
  player.clear = "BetBar/Clear";
  player.deals = {"lose", "big", "triple", "win"};
  return player;
}

const bool kIsPlayed =
    addPlayer([] { return playerOf("PX_Zephlo"); }) && addPlayer([] { return playerOf("PX_Marvosk2"); });

}  // namespace
