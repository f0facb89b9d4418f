#include "games/test/game_player.h"

namespace {

GamePlayer baccaratPlayer(std::string name) {
  GamePlayer player = tablePlayer(std::move(name), "Areas/Banker/Cloth");
  player.clear = "Buttons/Clear";
  player.worthJoining = 8;
  player.answer = [](eng::Driver& d) {
    if (d.canTap("Player Upper/Card 1")) d.drag("Player Upper/Card 1", {70, 60});
  };
  player.leave = [](eng::Driver& d) {
    if (!d.canTap("TopBar/HomeBtn")) d.tap("Roads/Strip/Handle"), d.step(2);  // the open roads lock the bar
    d.tap("TopBar/HomeBtn");
  };
  return player;
}

const bool kIsPlayed = addPlayer([] {
  GamePlayer player = baccaratPlayer("PX_Baccarat");
  player.deals = {"lose", "together", "inturn", "natural", "player3", "banker3", "perfect", "tie", "shoe", "win"};
  return player;
});
const bool kIsPlayedFast = addPlayer([] {
  GamePlayer player = baccaratPlayer("PX_BaccaratSpeedA");
  player.deals = {"lose", "together", "inturn", "win"};
  return player;
});
const bool kIsPlayedInTheOtherRoom = addPlayer([] { return baccaratPlayer("PX_BaccaratSpeedB"); });

}  // namespace
