#pragma once

#include <array>

#include "games/slots/common/fever/rules/records.h"

namespace murrelin {

constexpr int32_t kGameID = 3206;
constexpr const char* kGameName = "PX_Murrelin";

enum Symbol : uint8_t { Octopus = 1, Puffer, Jellyfish, Seahorse, Starfish, Anchor, Bottle, Chest, Wild };

pX01_GameSetting setting();

// Five alike in the shape of an X, over three columns, begin a fever. A face may show them and bring none.
constexpr std::array<std::array<int, 5>, 3> kPatterns{{{0, 2, 4, 6, 8}, {3, 5, 7, 9, 11}, {6, 8, 10, 12, 14}}};
int patternIn(const slot::Face&);  // the first from the left; -1: none

// For how many steps of a sixtieth of a second each cell still spins once the face is known: one after the other,
// unless there is a pattern. That lands first, and then the others keep the player waiting, until one of them shows its
// symbol.
std::array<int, slot::kCells> stopSteps(const slot::Face&, int pattern);

}  // namespace murrelin
