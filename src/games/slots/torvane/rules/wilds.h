#pragma once

#include <set>

#include "games/slots/common/rules/face.h"
#include "games/slots/torvane/rules/records.h"

// What a face tells beyond its symbols, as the server and the reels both see it.
namespace torvane {

constexpr int kAthenasCells = 3 * slot::kRows;  // on the first three reels her wilds come by lightning, and may stay

bool isLong(const slot::Face&, Level);                           // its wild fills its whole reel
std::set<int> single(const slot::Face&, Level, int vinesSpace);  // entries of the wilds beside the long one

// The face below the single wilds: a reel that stops must not show them twice.
slot::Face below(slot::Face, const std::set<int>& wilds);

std::vector<Slot_LineInfo> winsOf(const std::vector<WinLine>&, const slot::Face&);  // without lines that win nothing

}  // namespace torvane
