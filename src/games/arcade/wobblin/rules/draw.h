#pragma once

#include <functional>

#include "games/arcade/wobblin/rules/records.h"

// How a round is drawn and paid.
namespace wobblin {

using Roll = std::function<int(int sides)>;  // a whole number from 0 to below `sides`

Numbers drawOdds(const Roll&);  // of one round, by bet: each colour has another one of each hero's three
Wobblin_CmdRoomStatePlay drawPrize(int playResult, const Roll&);

int32_t bonusOf(int64_t totalBet);  // what a jackpot pays, in units

// What the lamps pay for one bet, the stake included.
int64_t lampsPay(int bet, int64_t units, const Numbers& odds, const Wobblin_CmdRoomStatePlay&, bool isLucky);

Wobblin_StHistoryData historyOf(const Wobblin_CmdRoomStatePlay&);

}  // namespace wobblin
