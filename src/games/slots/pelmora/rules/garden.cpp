#include "games/slots/pelmora/rules/garden.h"

#include <algorithm>

namespace pelmora {

std::array<int, slot::kCells> bombOrder() {
  std::array<int, slot::kCells> order{13, 12, 7, 1, 0, 5, 10, 11, 6, 2, 3, 4, 9, 14, 8};  // as the server counts
  for (int& cell : order) cell = slot::ChangeReel(cell);
  return order;
}

std::vector<int> changedCells(const slot::Face& before, const slot::Face& after) {
  std::vector<int> changed;
  for (int entry = 0; entry < slot::kCells; ++entry)
    if (before.at(size_t(entry)) != after.at(size_t(entry))) changed.push_back(entry);
  return changed;
}

bool awaitsFever(const slot::Face& face) {
  return face.at(size_t(kFeverCells[0])) == Pelmora_Protocol::SYMBOL_FEVER &&
         face.at(size_t(kFeverCells[1])) == Pelmora_Protocol::SYMBOL_FEVER;
}

static int cellOn(int reel, int rowFromBottom) {
  const bool isThere = reel >= 0 && reel < slot::kReels && rowFromBottom >= 0 && rowFromBottom < slot::kRows;
  return isThere ? reel * slot::kRows + slot::kRows - 1 - rowFromBottom : kNowhere;
}

int rabbitCell(int round, int rowFromBottom) { return cellOn(slot::kReels - round, rowFromBottom); }

int heroineCell(int round, int rabbitRow) {
  constexpr int kFirstRound = 3;
  return cellOn(round - kFirstRound, (rabbitRow + 1) % slot::kRows);
}

int numberCell(int round, int rabbitRow) {
  return round > 1 && round <= kWatchRounds + 1 ? rabbitCell(round - 1, rabbitRow) : kNowhere;
}

std::vector<Slot_LineInfo> winsOf(const std::vector<pX20_WinLine>& lines) {
  std::vector<Slot_LineInfo> wins;
  for (int32_t line = 0; line < Pelmora_Protocol::kLines && line < int32_t(lines.size()); ++line) {
    const pX20_WinLine& sent = lines[size_t(line)];
    if (sent.LineWin < 1) continue;
    wins.push_back({.m_vec_ucLinePosition = sent.WinPos, .m_iLineID = line + 1, .m_iLineWin = sent.LineWin});
  }
  return wins;
}

}  // namespace pelmora
