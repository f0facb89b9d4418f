#pragma once

#include <array>

#include "engine/core/number.h"
#include "games/slots/common/rules/face.h"
#include "games/slots/salvenor/rules/records.h"

// What a face leads to, and the scenes of the treasure hunt, as Salvenor's server and its client both see them.
namespace salvenor {

std::array<bool, slot::kReels> bonusCalls(const slot::Face&);  // reels that are heard for their bonus symbols
std::vector<int> changedCells(const slot::Face& first, const slot::Face& last);  // entries: what the bomb has hit
std::vector<Slot_LineInfo> winsOf(const std::vector<Salvenor_WinLine>&);

constexpr int kMaps = 1, kForts = 2, kLandings = 3, kDuel = 4;  // the scenes
constexpr int32_t kLives = 3;                                   // of either captain
constexpr int kWeapons = 3;
constexpr int placesOf(int scene) { return scene == kDuel ? kWeapons : scene == kLandings ? 4 : 5; }

// What each weapon is said to have brought, once one has been picked: at least one would have done otherwise.
std::array<bool, kWeapons> fatesOf(int picked, bool hasWon, eng::Random&);

}  // namespace salvenor
