#pragma once

#include <array>

#include "games/slots/common/rules/face.h"
#include "games/slots/common/trucks/rules/protocol.h"

// What wins on the reels with trucks: runs from both ends of a line, and scatters that follow each other from an end.
namespace trucks {

using LeastRun = std::array<uint8_t, Scatter + 1>;  // by symbol: as many in a row pay; 0: it begins no run
struct Game {
  int32_t id;
  const char* name;
  LeastRun leastRun;
  std::array<const char*, kLines> lines;  // the rows that they run through, reel by reel; 0 is the top row
};

using LineSymbols = std::array<uint8_t, slot::kReels>;

struct Ends {  // how many reels count from either end; a whole line is 5 and 0
  int left = 0, right = 0;
  explicit operator bool() const { return left + right > 0; }
  bool covers(int reel) const { return reel < left || reel >= slot::kReels - right; }
  bool operator==(const Ends&) const = default;
};

Ends runsOf(const LineSymbols&, const LeastRun&);  // wilds continue a run, but begin none
Ends scattersOf(const slot::Face&);                // two reels or more; on the three in the middle a wild will do
std::vector<int> scatterCells(const slot::Face&, Ends);

}  // namespace trucks
