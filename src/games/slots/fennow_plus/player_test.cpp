#include "games/test/game_player.h"

namespace {

// Balloons and darts wait for a choice; behind the cloth he takes what he gets.
const bool kIsPlayed = addPlayer([] {
  GamePlayer player = slotPlayer("PX_FennoPlus");
  player.deals = {"lose",    "win",  "big",      "tiger",  "monkey", "tigers",
                  "monkeys", "free", "balloons", "secret", "darts",  "girls"};
  for (const char* choice : {"Balloons/Balloon 3/Body", "Choice/Button 1/Take"}) player.taps.emplace_back(choice);
  for (int place = 1; place <= 12; ++place) player.taps.push_back("Box/Place " + std::to_string(place));
  return player;
});

}  // namespace
