/*
 * Registers a scripted player for this game while statics are initialized. It taps a cell, waits
 * 0.2 seconds and starts; it rests when both the cell and the home button can be tapped.
 */
#include "games/test/game_player.h"

namespace {

const bool kIsPlayed = addPlayer([] {
  return GamePlayer{.name = "PX_Hollisk",
                    .deals = {"lose", "win", "big", "free", "x2", "x3", "x4", "x5", "rain"},
                    .rests = [](eng::Driver& d) { return d.canTap("Cells/Cell 1") && d.canTap("TopBar/HomeBtn"); },
                    .begin =
                        [](eng::Driver& d) {
    d.tap("Cells/Cell 1");
    d.run(0.2);
    d.tap("Bar/Start");
  },
                    .taps = {"Bar/Skip", "Bar/New Odds"},
                    .credit = "Bar/Coins/Number"};
});

}  // namespace
