#pragma once

#include <array>

#include "games/slots/common/fever/rules/records.h"

namespace aubrith {

constexpr int32_t kGameID = 3203;
constexpr const char* kGameName = "PX_Aubriths";

enum Symbol : uint8_t { Helmet = 1, Sword, WarFan, Hat, Scroll, Flask, RiceBall, Sandal, Bonus, Wild };

pX01_GameSetting setting();
constexpr std::array kCorners{0, 2, 12, 14};  // alike, they begin a fever

// The bonus game's ring: what each lamp stands for, clockwise from the middle of the top. The first and the middle one
// lead to the next town.
constexpr std::array<int32_t, 28> kLamps{6, 1, 4, 3, 2, 0, 4, 5, 1, 0, 2, 1, 2, 3,
                                         6, 2, 1, 3, 2, 0, 1, 4, 5, 0, 1, 2, 1, 3};
constexpr std::array<int32_t, 7> kLampOdds{0, 1, 2, 5, 10, 20, 0};
std::vector<int> lampsOf(int32_t bonusSymbol);

}  // namespace aubrith
