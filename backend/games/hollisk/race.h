#pragma once

#include "backend/core/chance.h"
#include "games/arcade/hollisk/rules/records.h"

// How the horse races are drawn.
namespace backend::hollisk {

using namespace ::hollisk;

GameInfo dealTable(Chance&);  // without history

// A pair wins as seldom as its odds say; free horses and multipliers come on top.
GameResult drawRace(Chance&, const Numbers& odds);
int64_t wonBy(const GameResult&, const Numbers& odds, const Numbers& bets);

std::vector<std::string> deals();
std::string wishOf(int32_t cheatKey);  // "" for one that is not known
// What was wished for, or the nearest that these bets allow.
GameResult drawRace(Chance&, const Numbers& odds, const Numbers& bets, const std::string& wish);

}  // namespace backend::hollisk
