/*
 * Reads the bets into a table in the order of the start data, and turns the ids of the current,
 * largest and smallest bet into places in it.
 */
#include "platform_slots/demo/bet_info.h"

#include <algorithm>

namespace VyrnSlotGame {

BetInfo::BetInfo(const Json& data) {
  using QEB_GAME_EX::wholeOf;
  CurCost = wholeOf(data[data.has("max_costs") ? "max_costs" : "max_lines"]);
  for (int i = 0; i < data["bet_info"].count(); ++i) {
    const Json bet = data["bet_info"].at(i);
    betData.push_back({wholeOf(bet["bet_id"]), double(wholeOf(bet["line_bet"])), double(wholeOf(bet["total_bet"]))});
  }
  if (betData.empty()) throw Error("the start data has no bets");
  // An id that is not in the table gives size % size, so 0, the first bet.
  const auto placeOf = [this](const Json& id) {
    return size_t(std::ranges::find(betData, wholeOf(id), &BetData::BetID) - betData.begin()) % betData.size();
  };
  curBetIndex = placeOf(data["game_state"]["current_bet_id"]);
  maxBetIndex = placeOf(data["bet_id_max"]);
  minBetIndex = placeOf(data["bet_id_min"]);
}

}  // namespace VyrnSlotGame
