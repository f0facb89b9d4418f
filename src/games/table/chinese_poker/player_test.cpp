#include "games/test/game_player.h"

namespace {

// The low hall. The first suggestion is taken as it stands, and after the round the player goes back to the halls.
const bool kIsPlayed = addPlayer([] {
  constexpr auto kHall = "Halls/Hall 2";
  GamePlayer player{.name = "PX_ThirteenCards", .deals = {"lose", "gun", "homerun", "dragon", "big", "win"}};
  player.rests = [](eng::Driver& d) { return d.canTap(kHall); };
  player.begin = [](eng::Driver& d) { d.tap(kHall); };
  player.answer = [](eng::Driver& d) {
    if (d.canTap("Leave Room") && !d.sees("Leave Room/On")) return d.tap("Leave Room");
    if (d.canTap("Adjust/ClearAllOrDone/Done")) return d.tap("Adjust/ClearAllOrDone/Done");
    if (d.canTap("Adjust/Help/Quick/Choice 1")) d.tap("Adjust/Help/Quick/Choice 1");
  };
  return player;
});

}  // namespace
