#pragma once

#include <stdexcept>

#include "games/slots/common/rules/face.h"

// For servers of 5 by 3 that count row by row from the top row down: 0 to 4 is the top row.
namespace slot::from_top {

constexpr int entryOf(int cell) {  // of a face; -1: there is no such cell
  return cell < 0 || cell >= kCells ? -1 : cell % kReels * kRows + cell / kReels;
}
constexpr uint8_t cellOf(int entry) { return uint8_t(entry % kRows * kReels + entry / kRows); }

inline Face faceOf(const std::vector<uint8_t>& ofServer) {
  if (ofServer.size() != kCells) throw std::runtime_error("a face has 15 symbols");
  Face face;
  for (int entry = 0; entry < kCells; ++entry) face.push_back(ofServer[cellOf(entry)]);
  return face;
}

inline std::vector<uint8_t> inServerOrder(const Face& face) {
  std::vector<uint8_t> cells;
  for (int cell = 0; cell < kCells; ++cell) cells.push_back(face.at(size_t(entryOf(cell))));
  return cells;
}

}  // namespace slot::from_top
