#pragma once

#include <string_view>

#include "backend/core/chance.h"
#include "games/arcade/common/lamp_ring/rules/records.h"

// The chances and the payments of the lamp rings.
namespace backend::lamp_ring {

using ::lamp_ring::Amounts;
using ::lamp_ring::PrizeInfo;

inline constexpr int32_t kMoneyRatio = 10;
::lamp_ring::ThemeInfo themeInfo(int32_t betTime);

Amounts drawOdds(Chance&);  // each figure's three change their colours from round to round

// `wish` is empty, one of deals(), or what wishOf() makes of a tester's key.
PrizeInfo drawPrize(Chance&, const Amounts& odds, const ::lamp_ring::Traits&, std::string_view wish);
std::vector<std::string> deals(const ::lamp_ring::Traits&);
std::string wishOf(int cheatKey);

// Each lamp pays its field, the stake included. Of the bonus a bet gets its share of the highest stake of the table.
::lamp_ring::Wins winsOf(int field, int64_t bet, const PrizeInfo&);
::lamp_ring::Wins winsOf(const Amounts& bets, const PrizeInfo&);

::lamp_ring::HistoryItem historyItemOf(const PrizeInfo&);

}  // namespace backend::lamp_ring
