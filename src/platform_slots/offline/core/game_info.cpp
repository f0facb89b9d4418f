/*
 * Gives a new game the common bet table and lays out its pays by symbol and count.
 */
#include "platform_slots/offline/core/game_info.h"

#include <algorithm>

namespace VyrnSlotGame {

LS_GameInfo::LS_GameInfo() {
  // A value's position is its bet id, which games list in total_bet_id, so reordering would change
  // their bets.
  constexpr int kBetValues[] = {
      5,       10,    25,     50,     100,    500,     1000,    2000,  4000,   5000,    10000,   16000, 50000,  100000,
      500000,  300,   12000,  24000,  48000,  32000,   3000,    25000, 200000, 1000000, 2000000, 20000, 300000, 150000,
      1500000, 30000, 250000, 400000, 625000, 2500000, 3000000, 200,   1500,   8000,    75000,   20,    150,    750,
      4500,    37500, 125000, 330000, 660000, 800000,  30,      40,    400,    600,     6000,    40000, 600000, 15,
      90,      180,   225,    540,    900,    1080,    1350,    1800,  3600,   360,     2160,    7200};
  for (const int value : kBetValues) bet_list.push_back({value});
}

void LS_GameInfo::setOdds(int last_symbol, const std::map<int, LS_List>& for_three_to_five) {
  // Starts from zeros, so unlisted symbols pay nothing: {20, 40, 300} becomes {0, 0, 20, 40, 300}.
  // A list may hold three pays at most.
  odds.assign(last_symbol + 1, LS_List(5));
  for (const auto& [symbol, pays] : for_three_to_five) std::ranges::copy(pays, odds.at(symbol).begin() + 2);
}

}  // namespace VyrnSlotGame
