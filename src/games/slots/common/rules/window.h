#pragma once

#include <algorithm>
#include <stdexcept>

#include "games/slots/common/rules/face.h"

namespace slot {

// A window of five reels and any number of rows, whose cells a server numbers row by row, from the bottom row up or
// from the top row down. Winning lines name their cells from the bottom, as ChangeReel does for three rows.
struct Window {
  int rows = kRows;
  bool isFromTop = false;

  // Cells that spin each by itself are as many reels of one row, which stand in columns all the same.
  static constexpr Window of(int reels, int rowsOfEach) { return {std::max(rowsOfEach, reels / kReels)}; }
  constexpr int cells() const { return kReels * rows; }
  constexpr int entryOf(int cell) const {  // of a face; -1: there is no such cell
    return cell < 0 || cell >= cells() ? -1 : cell % kReels * rows + rowOf(cell / kReels);
  }
  constexpr uint8_t cellOf(int entry) const { return uint8_t(rowOf(entry % rows) * kReels + entry / rows); }

  Face faceOf(const std::vector<uint8_t>& ofServer) const {
    if (ofServer.empty()) return {};  // who joins may get none, or a part of one
    if (int(ofServer.size()) > cells()) throw std::runtime_error("a face of the wrong size");
    const std::vector<uint8_t> sent = filled(ofServer, size_t(cells()));
    Face face;
    for (int entry = 0; entry < cells(); ++entry) face.push_back(sent[cellOf(entry)]);
    return face;
  }
  std::vector<uint8_t> inServerOrder(const Face& face) const {
    std::vector<uint8_t> sent;
    for (int cell = 0; cell < cells(); ++cell) sent.push_back(face.at(size_t(entryOf(cell))));
    return sent;
  }

 private:
  constexpr int rowOf(int row) const { return isFromTop ? row : rows - 1 - row; }
};

}  // namespace slot
