#pragma once

#include <cstddef>
#include <cstdint>
#include <vector>

namespace slot {

using Strip = std::vector<uint8_t>;  // the symbols of one reel, in the order in which they enter at the top

// The symbols on show, reel by reel from the left, each from its top row down: entry = reel * rows + row.
using Face = std::vector<uint8_t>;

// Servers of 5 by 3 count row by row, from the bottom row up: 0 to 4 is the bottom row, 10 to 14 the top one. The
// cells of a winning line are numbered so too.
constexpr int kReels = 5, kRows = 3, kCells = kReels * kRows;
constexpr uint8_t kNoCell = 255;  // a place in a line's list without a cell

constexpr int ChangeReel(int position) {  // the entry of a face; -1: there is no such position
  return position < 0 || position >= kCells ? -1 : position % kReels * kRows + (kRows - 1 - position / kReels);
}
constexpr uint8_t positionOf(int entry) { return uint8_t((kRows - 1 - entry % kRows) * kReels + entry / kRows); }

// The first reel that keeps the player waiting for the third of these symbols; kReels: none does.
int waitsFrom(const Face&, uint8_t symbol);

Face ChangeReelMatrix(const std::vector<uint8_t>& ofServer);  // throws when it has fewer than 15 symbols
std::vector<uint8_t> inServerOrder(const Face&);

// What a server sends of a face, with kNoCell for each cell that it leaves out.
template <class Symbol>
std::vector<Symbol> filled(std::vector<Symbol> ofServer, std::size_t cells = kCells) {
  if (ofServer.size() < cells) ofServer.resize(cells, Symbol(kNoCell));
  return ofServer;
}

// The face that a join brings, in the server's order: who has never spun has none, and others may have a part of one.
template <class Symbol>
Face lastFace(const std::vector<Symbol>& ofServer, Face (*turned)(const std::vector<Symbol>&) = &ChangeReelMatrix) {
  return ofServer.empty() ? Face() : turned(filled(ofServer));
}

}  // namespace slot
