/*
 * Turns the server's list of symbols into a face and back, and answers questions about a face,
 * such as which cell a line crosses and whether a pair or a full line is there. A face is numbered
 * down each reel in turn, the server's list along each row, and placeOnWire is where both
 * conversions get the mapping between the two.
 */
#include "games/slots/fennow_plus/rules/patterns.h"

#include <algorithm>
#include <cstdlib>

#include "engine/core/ref.h"

namespace FennowPlus {

int cellOf(int entry, int position) {
  const int reel = entry < kLines ? position : slot::kReels - 1 - position;
  return reel * slot::kRows + kLineRows[entry % kLines][reel] - '0';
}

// On five reels of three rows, cell 10 is row 1 of reel 3 and goes to place 8.
int placeOnWire(int cell) { return cell % slot::kRows * slot::kReels + cell / slot::kRows; }

Face faceOf(const std::vector<int32_t>& ofServer) {
  // Checked as whole numbers, since the cast below would turn 257 into a valid 1.
  const auto isKnown = [](int32_t symbol) { return symbol >= SYMBOL_FENNOW && symbol < kSymbols; };
  if (ofServer.size() != slot::kCells || !std::ranges::all_of(ofServer, isKnown))
    throw eng::Error("the reels have no such face");
  Face face;
  for (int cell = 0; cell < slot::kCells; ++cell) face.push_back(uint8_t(ofServer[size_t(placeOnWire(cell))]));
  return face;
}

void checkLines(const std::vector<ST_WinLine>& wins) {
  for (const ST_WinLine& win : wins)
    if (win.m_index < 0 || win.m_index >= kEntries) throw eng::Error("there is no such line");
}

std::vector<int32_t> inServerOrder(const Face& face) {
  std::vector<int32_t> all(face.size());
  for (int cell = 0; cell < int(face.size()); ++cell) all.at(size_t(placeOnWire(cell))) = face[size_t(cell)];
  return all;
}

int IsHitPairPattern(uint8_t left, uint8_t right, const Face& face) {
  for (int row = 0; row < slot::kRows; ++row)
    for (int cell = row; cell + slot::kRows < int(face.size()); cell += slot::kRows)
      if (face[size_t(cell)] == left && face[size_t(cell + slot::kRows)] == right) return cell;
  return -1;
}

int FindJPLineIndex(const Face& face, uint8_t symbol) {
  for (int line = 0; line < kLines; ++line) {
    int position = 0;
    while (position < slot::kReels && face.at(size_t(cellOf(line, position))) == symbol) ++position;
    if (position == slot::kReels) return line;
  }
  return -1;
}

int GetLevelIndex(int64_t value, std::span<const int32_t> levels) {
  // The levels must ascend: with 100, 500 and 1000, a value of 700 gives 1.
  int index = int(levels.size()) - 1;
  while (index >= 0 && value < levels[size_t(index)]) --index;
  return index;
}

float GetCountDownTime(int64_t from, int64_t to) {
  static constexpr struct {
    int64_t upTo;
    float secs;
  } kTimes[] = {{100, 1.2f}, {1000, 2.1f}, {8000, 2.8f}, {16000, 3.8f}, {25000, 5}};
  for (const auto& row : kTimes)
    if (std::abs(to - from) <= row.upTo) return row.secs;
  return 5.5f;
}

}  // namespace FennowPlus
