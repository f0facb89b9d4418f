/*
 * Turns records sent cell by cell, bottom row first, into wins and reel entries. winsOf keeps the
 * lines that touch the first reel, and byEntry moves each number to its entry.
 */
#include "games/slots/wellibar/rules/records.h"

std::vector<Slot_LineInfo> wellibar::winsOf(const std::vector<WL_LineInfo>& lines) {
  std::vector<Slot_LineInfo> wins;
  for (const WL_LineInfo& line : lines) {
    Slot_LineInfo win{.m_iLineNum = line.m_iLineNum, .m_iOdds = line.m_iLineOdds, .m_iLineWin = line.m_iLineWin};
    bool isOnFirstReel = false;
    for (size_t cell = 0; cell < std::min(line.m_vecLineSpace.size(), size_t(WL_Protocol::kWindow.cells())); ++cell) {
      if (line.m_vecLineSpace[cell] == slot::kNoCell) continue;
      win.m_iSymbolIndex = line.m_vecLineSpace[cell];
      win.m_vec_ucLinePosition.push_back(uint8_t(cell));
      isOnFirstReel |= cell % slot::kReels == 0;
    }
    // Counted from the wins kept so far, so a dropped line leaves no gap: if the second of three
    // is dropped, the third gets 2.
    win.m_iLineID = int32_t(wins.size()) + 1;
    if (isOnFirstReel) wins.push_back(std::move(win));
  }
  return wins;
}

std::vector<int32_t> wellibar::byEntry(const std::vector<int32_t>& byCell) {
  std::vector<int32_t> wins(size_t(WL_Protocol::kWindow.cells()));
  for (size_t cell = 0; cell < std::min(byCell.size(), wins.size()); ++cell)
    wins[size_t(WL_Protocol::kWindow.entryOf(int(cell)))] = byCell[cell];
  return wins;
}
