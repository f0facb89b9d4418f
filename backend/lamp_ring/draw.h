#pragma once

#include <string_view>

#include "backend/core/chance.h"
#include "games/arcade/common/lamp_ring/rules/records.h"

// The chances and the payments of the lamp rings.
namespace backend::lamps {

using lampring::Amounts;
using lampring::PrizeInfo;

inline constexpr int32_t kMoneyRatio = 10;
lampring::ThemeInfo themeInfo(int32_t betTime);

Amounts drawOdds(Chance&);  // each figure's three change their colours from round to round

// `wish` is empty, one of deals(), or what wishOf() makes of a tester's key.
PrizeInfo drawPrize(Chance&, const Amounts& odds, const lampring::Traits&, std::string_view wish);
std::vector<std::string> deals(const lampring::Traits&);
std::string wishOf(int cheatKey);

// Each lamp pays its field, the stake included. Of the bonus a bet gets its share of the highest stake of the table.
lampring::Wins winsOf(int field, int64_t bet, const PrizeInfo&);
lampring::Wins winsOf(const Amounts& bets, const PrizeInfo&);

lampring::HistoryItem historyItemOf(const PrizeInfo&);

}  // namespace backend::lamps
