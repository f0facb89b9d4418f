#pragma once

#include "backend/slots/machine.h"
#include "games/slots/common/rules/face.h"

namespace backend {

struct FeverSpin {
  slot::Face face;
  Win win{};  // only the last one's
};

Face byReel(const slot::Face&);

// Cells with the symbol stay, the others turn, for as long as that brings more of it: each does in `chanceInHundred`.
// Else they show one of the plain symbols, 1 to `last`. The last face's win is left to the game.
std::vector<FeverSpin> drawFever(Chance&, slot::Face, uint8_t symbol, int chanceInHundred, int last);

// A face that shows the symbol in these cells and nowhere else.
slot::Face onlyIn(Chance&, uint8_t symbol, const std::vector<int>& cells, int last);

}  // namespace backend
