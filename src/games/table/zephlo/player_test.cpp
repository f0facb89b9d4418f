#include "games/test/game_player.h"

namespace {

GamePlayer playerOf(std::string name) {
  GamePlayer player = tablePlayer(std::move(name), "Areas/Area 04/Cloth");
  player.deals = {"lose", "big", "triple", "win"};
  player.leave = [](eng::Driver& d) { d.run(0.2), d.tap("TopBar/HomeBtn"); };
  return player;
}

const bool kIsPlayed =
    addPlayer([] { return playerOf("PX_Zephlo"); }) && addPlayer([] { return playerOf("PX_Marvosk2"); });

}  // namespace
