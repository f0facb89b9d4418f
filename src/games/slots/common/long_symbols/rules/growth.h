#pragma once

#include <array>
#include <cstdint>

namespace long_symbols {

using Pieces = std::array<int32_t, 3>;  // of a long symbol, top to bottom

// How a middle reel grows when a piece of the long symbol in its window has others outside.
struct Growth {
  int32_t up = 0, down = 0;         // rows that it grows by
  std::array<int32_t, 5> column{};  // its cells then, packed to the bottom; DEF_SYMBOL_MAX where there is none
};

Growth growthOf(int32_t top, int32_t mid, int32_t bottom, const Pieces&);
Pieces piecesOf(int32_t mode);                   // the long symbol of a free game's mode; {} when there is no such mode
int32_t drawnAs(int32_t symbol, bool isInFree);  // the free game has an eight of its own

}  // namespace long_symbols
