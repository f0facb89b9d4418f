#include "games/test/game_player.h"

namespace {

GamePlayer dragonTigerPlayer(std::string name) {
  GamePlayer player = tablePlayer(std::move(name), "Areas/Dragon/Cloth", "BetBar/Confirm");
  player.worthJoining = 9;
  player.answer = [](eng::Driver& d) {
    if (d.canTap("Dragon Group/Card")) d.drag("Dragon Group/Card", {70, 60});
  };
  return player;
}

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = dragonTigerPlayer("PX_DragonTiger");
  player.deals = {"lose", "tie", "suited", "shoe", "win"};
  return player;
});
const bool kIsPlayedFast = addPlayer([] { return dragonTigerPlayer("PX_DragonTigerSpeed"); });

}  // namespace
