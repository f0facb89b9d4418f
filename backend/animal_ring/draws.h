#pragma once

#include "backend/core/chance.h"
#include "backend/core/game.h"
#include "games/arcade/common/animal_ring/rules/ring.h"

// What both Quorrel hosts share: a round's lamps and odds, its draw, and what that pays. They count tenths of a credit.
namespace backend::animal_ring {

using namespace ::animal_ring;

constexpr size_t kHistory = 12;
constexpr RoomLimits kLimits{0, 0, 5, 30000, 5, 2000, 5, 5000, 5, 2000, 100};
constexpr const char* kUnits = "50,100,500,1000,5000";

struct Layout {
  Colors colors;
  Odds odds;
};

Layout layOut(Chance&);
PrizeInfo drawPrize(Chance&, const Layout&, std::string_view special);  // any other word than a prize's: by chance
int64_t pays(int area, int64_t bet, const PrizeInfo&, const Odds&);

std::string wishOf(int cheatKey);
Game described(Game);  // with kind, theme and deals

}  // namespace backend::animal_ring
