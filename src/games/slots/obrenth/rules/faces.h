#pragma once

#include <array>

#include "games/slots/obrenth/rules/records.h"

// What Obrenth's faces and lines mean.
namespace obrenth {

slot::Face turned(const slot::Face&);  // from the server's order, in which each reel begins at the bottom; and back
std::vector<Slot_LineInfo> winsOf(const std::vector<pX12_WinLine>&);
std::vector<int> struck(const slot::Face& before,
                        const slot::Face& after);             // entries that differ, each reel from below
std::array<bool, slot::kReels> lampCalls(const slot::Face&);  // a lamp there is heard when it lands
int32_t dearestPicture(const slot::Face&, const std::vector<Slot_LineInfo>&);  // of the best line with one; 0: none

}  // namespace obrenth
