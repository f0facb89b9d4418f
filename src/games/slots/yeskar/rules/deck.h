#pragma once

#include <set>

#include "games/slots/common/rules/face.h"
#include "games/slots/yeskar/rules/records.h"

// What Yeskar's server and its reels both know of a face.
namespace yeskar {

constexpr int kLastReel = slot::kReels - 1;
bool awaitsScatter(const slot::Face&);  // two scatters on the first four reels, no more and no fewer

// In the free games a wild on one of the three middle reels stays, and lies a row lower in each next spin.
constexpr bool staysAt(int entry) { return entry >= slot::kRows && entry < kLastReel * slot::kRows; }
constexpr int kOffTheReels = -1;
constexpr int fallen(int entry) { return entry % slot::kRows == slot::kRows - 1 ? kOffTheReels : entry + 1; }
std::set<int> wildsThatStay(const slot::Face&);

// Lines are numbered from 1, whichever end they pay from.
std::vector<Slot_LineInfo> winsOf(const std::vector<pX44_WinLine>&);
bool isFromRight(const Slot_LineInfo&);

}  // namespace yeskar
