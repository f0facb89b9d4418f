#pragma once

#include "backend/core/chance.h"
#include "backend/core/game.h"
#include "backend/core/seat.h"
#include "games/arcade/common/climb/rules/records.h"

// How the monkey races are drawn.
namespace backend::climb {

using ::climb::Draw;
using ::climb::Numbers;

Numbers dealOdds(Chance&);

// A pair wins as seldom as its odds say. `special` is empty, one of deals(), or what wishOf() made of a tester's key.
Draw drawRace(Chance&, const Numbers& odds, std::string_view special);
std::vector<std::string> deals();
std::string wishOf(int32_t cheatKey);  // "" for one that is not known

Limits limitsOf(const ::climb::ThemeInfo&);
::climb::ThemeInfo themeFor(const Seat&, ::climb::ThemeInfo);  // with the operator's ratio and gate
int32_t onTheWire(int64_t amount);

}  // namespace backend::climb
