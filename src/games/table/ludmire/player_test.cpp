#include "games/test/game_player.h"

namespace {

// Each win is doubled up once, and then taken.
const bool kIsPlayed = addPlayer([] {
  GamePlayer player{
      .name = "PX_Ludmire",
      .deals = {"lose", "win",           "big",       "pair",       "twopairs",  "three",       "flush",    "fullhouse",
                "four", "straightflush", "royal",     "five",       "doublebig", "doublesmall", "straight", "fivebars",
                "aaa",  "888",           "doublewin", "doublelose", "pass",      "pool"},
      .rests = [](eng::Driver& d) { return d.canTap("Bar/Deal") && d.canTap("Bar/Add"); },
      .begin = [](eng::Driver& d) { d.tap("Bar/Deal"); },
      .taps = {"Double/Big", "Bar/Deal", "Bar/Add"}};  // whose bet was too dear has to choose another one
  player.answer = [](eng::Driver& d) {
    if (!d.canTap("Bar/Collect")) return;
    d.tap(d.canTap("Bar/W-Up") && !d.sees("Double/Card A") ? "Bar/W-Up" : "Bar/Collect");
  };
  return player;
});

}  // namespace
