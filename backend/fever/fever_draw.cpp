/*
 * Turns faces for the fever. onlyIn lays out a start with the symbol in the given cells alone;
 * drawFever then lets the other cells lock or change, a spin at a time, and byReel recasts a face
 * reel by reel.
 */
#include "backend/fever/fever_draw.h"

#include <algorithm>

namespace backend {

Face byReel(const slot::Face& cells) {
  Face face;
  for (auto cell = cells.begin(); cell != cells.end(); cell += slot::kRows) face.emplace_back(cell, cell + slot::kRows);
  return face;
}

static uint8_t another(Chance& chance, uint8_t than, int last) {
  return uint8_t(drawUntil([&] { return between(chance, 1, last); }, [than](int symbol) { return symbol != than; }));
}

slot::Face onlyIn(Chance& chance, uint8_t symbol, const std::vector<int>& cells, int last) {
  slot::Face face(slot::kCells);
  for (uint8_t& cell : face) cell = another(chance, symbol, last);
  for (const int cell : cells) face[size_t(cell)] = symbol;
  return face;
}

std::vector<FeverSpin> drawFever(Chance& chance, slot::Face face, uint8_t symbol, int chanceInHundred, int last) {
  std::vector<FeverSpin> spins;
  for (bool hasMore = true; hasMore;) {
    hasMore = false;
    for (uint8_t& cell : face) {
      if (cell == symbol) continue;
      const bool locks = roll(chance, 100) < chanceInHundred;
      cell = locks ? symbol : another(chance, symbol, last);
      hasMore |= locks;
    }
    // A turn that locks nothing is still kept as the last spin, and so is a full face, so the
    // result is never empty.
    hasMore = hasMore && std::ranges::count(face, symbol) < slot::kCells;
    spins.push_back({face});
  }
  return spins;
}

}  // namespace backend
