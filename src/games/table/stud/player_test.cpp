#include "games/test/game_player.h"

namespace {

// The lowest stakes. The player stays in to the end, and goes back to the levels after each hand.
const bool kIsPlayed = addPlayer([] {
  constexpr auto kLevel = "Themes/Level 1";
  GamePlayer player{.name = "PX_ZezuRaru",
                    .deals = {"lose", "fold", "split", "showhand", "royal", "2players", "4players", "big", "win"},
                    .rests = [](eng::Driver& d) { return d.canTap(kLevel); },
                    .begin = [](eng::Driver& d) { d.tap(kLevel); },
                    .taps = {"Exit/Leave", "Actions/Call", "Actions/Check", "Actions/Show Hand", "Actions/Show Cards",
                             "Chooser/Select/Card 5"}};
  return player;
});

}  // namespace
