/*
 * Reads faces and win lines by plain rules, without any state of its own. Entries count down each
 * reel in turn, so a range of entries is a range of reels.
 */
#include "games/slots/yeskar/rules/deck.h"

#include <algorithm>
#include <span>

namespace yeskar {

using enum Yeskar_Protocol::Symbol;

// The face needs at least the entries of the first four reels, as first() does not check.
bool awaitsScatter(const slot::Face& face) {
  return std::ranges::count(std::span(face).first(kLastReel * slot::kRows), SYMBOL_SCATTER) == 2;
}

std::set<int> wildsThatStay(const slot::Face& face) {
  std::set<int> wilds;
  for (int entry = 0; entry < int(face.size()); ++entry)
    if (staysAt(entry) && face[size_t(entry)] == SYMBOL_WILD) wilds.insert(entry);
  return wilds;
}

std::vector<Slot_LineInfo> winsOf(const std::vector<pX44_WinLine>& lines) {
  std::vector<Slot_LineInfo> wins;
  for (const pX44_WinLine& line : lines) {
    if (line.iLineWinValue < 1 || line.iLineIndex < 0 || line.iLineIndex >= 2 * Yeskar_Protocol::kLines) continue;
    Slot_LineInfo win{.m_iLineID = line.iLineIndex % Yeskar_Protocol::kLines + 1, .m_iLineWin = line.iLineWinValue};
    for (const int32_t entry : line.iLineSymbolSpace)
      if (entry >= 0 && entry < slot::kCells) win.m_vec_ucLinePosition.push_back(slot::positionOf(entry));
    win.m_iLineNum = int32_t(win.m_vec_ucLinePosition.size());
    wins.push_back(std::move(win));
  }
  return wins;
}

// A run over all reels is paid from the left.
bool isFromRight(const Slot_LineInfo& line) {
  // Entries 12, 10 and 8 miss the first reel, so they pay from the right.
  return std::ranges::none_of(line.m_vec_ucLinePosition,
                              [](uint8_t position) { return slot::ChangeReel(position) < slot::kRows; });
}

}  // namespace yeskar
