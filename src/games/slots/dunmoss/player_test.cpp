#include "games/test/game_player.h"

namespace {

// A win is doubled before the next spin.
const bool kIsPlayed = addPlayer([] {
  GamePlayer player = slotPlayer("PX_Dunmoss");
  player.deals = {"lose",      "win",  "double", "big",  "lose",    "feature", "lose",
                  "different", "lose", "same",   "lose", "jackpot", "free"};
  player.begin = [](eng::Driver& d) { tapFirst(d, {"SlotBar/DoubleBtn", "SlotBar/SpinBtn"}); };
  player.taps.emplace_back("Double/Choice 2");
  return player;
});

}  // namespace
