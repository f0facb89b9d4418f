#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/fields.h"
#include "games/slots/yarnock/rules/records.h"

// The ring of lamps round which the light runs in Yarnock's bonus game.
namespace yarnock {

ENUM_CLASS(BonusSymbol, int32_t, FIST, STICK, MULTI_STICK, EARTHQUAKE, ULTRA_SKILL, EXIT)
constexpr int kBonusSymbols = 6;
constexpr int kLamps = 26;  // clockwise from the top's middle

BonusSymbol symbolOfLamp(int lamp);
std::vector<int> lampsOf(BonusSymbol);

// What an attack pays of the bet, in times. The skill pays by the level from which it leads to the next; on show is
// that level, unless the last one has been reached.
int32_t bonusOdds(const YrnK_GameSettings&, BonusSymbol, int32_t shownLevel, int32_t newLevel);
int32_t levelOdds(const YrnK_GameSettings&, int32_t level);  // a level beyond the list has its last entry

}  // namespace yarnock
