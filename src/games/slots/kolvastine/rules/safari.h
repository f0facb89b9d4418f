#pragma once

#include <array>

#include "games/slots/common/rules/face.h"
#include "games/slots/kolvastine/rules/records.h"

// What a face leads to, and the maps of the photo drive, as Kolvastine's server and its client both see them.
namespace kolvastine {

std::array<bool, slot::kReels> bonusCalls(const slot::Face&);  // reels that are heard: three could still come
bool isWild(const slot::Face&, int reel);                      // all over
bool hasGrownWild(const slot::Face&);                          // on one of the middle reels
std::vector<Slot_LineInfo> winsOf(const std::vector<pX17_WinLine>&);

constexpr int kStops = 14, kStages = 10, kMaps = 5;
const std::vector<int>& stopsOf(int stage);  // the second five stages have the maps of the first

}  // namespace kolvastine
