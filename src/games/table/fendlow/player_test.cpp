#include "games/test/game_player.h"

namespace {

// Each deal is a match, after which the player has had enough.
const bool kIsPlayed = addPlayer([] {
  return GamePlayer{.name = "PX_Fendlow", .deals = {"lose", "draw", "big", "win"}, .rests = [](eng::Driver& d) {
    return d.canTap("Choose/Stake 1") && d.canTap("TopBar/HomeBtn");
  }, .begin = [](eng::Driver& d) {
    d.tap("Choose/Stake 2");
    d.tap("Choose/Length 2");
    d.tap("Choose/Start");
  }, .taps = {"Continue/No", "Punches/Confirm"}};
});

}  // namespace
