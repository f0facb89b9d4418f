#pragma once

#include "games/test/game_player.h"

namespace caldrith_machine {

// Bets on the red lion and the dragon, while the countdown has time for it. The ways out are locked by a bet.
inline GamePlayer machinePlayer(std::string name, std::vector<std::string> specialDeals) {
  GamePlayer player = tablePlayer(std::move(name), "Slots/Slot 0");
  player.clear = "Body/Clear";
  player.deals.insert(player.deals.end(), specialDeals.begin(), specialDeals.end());
  player.worthJoining = 11;  // he does not hurry
  player.rests = [](eng::Driver& d) {
    constexpr int whileItOpens = 19;
    return d.sees("CountDown/Normal") && digitsOf(d.read("CountDown/Normal")) < whileItOpens &&
           d.canTap("Slots/Slot 0") && (d.canTap("TopBar/HomeBtn") || d.canTap("ExitBtn"));
  };
  player.begin = [](eng::Driver& d) {
    d.tap("Slots/Slot 0");
    d.run(0.2);
    d.tap("Slots/Slot 10");
  };
  return player;
}

}  // namespace caldrith_machine
