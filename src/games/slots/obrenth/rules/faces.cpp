/*
 * Works on faces and wins without keeping any state. A face is one flat array, reel after reel
 * with kRows cells each, and the loops here rely on that. turned and winsOf convert what the
 * server sends, while struck, lampCalls and dearestPicture draw conclusions from the converted
 * data.
 */
#include "games/slots/obrenth/rules/faces.h"

#include <algorithm>

namespace obrenth {

slot::Face turned(const slot::Face& sent) {
  slot::Face face = sent;
  // A reel sent as 1, 6, 2 becomes 2, 6, 1.
  for (auto reel = face.begin(); face.end() - reel >= slot::kRows; reel += slot::kRows)
    std::reverse(reel, reel + slot::kRows);
  return face;
}

std::vector<Slot_LineInfo> winsOf(const std::vector<pX12_WinLine>& lines) {
  std::vector<Slot_LineInfo> wins;
  for (const pX12_WinLine& line : lines) {
    Slot_LineInfo& win = wins.emplace_back();
    // Lines count from 0 in the answer and from 1 here; an index out of range leaves the default.
    if (line.m_lineIndex >= 0 && line.m_lineIndex < Obrenth_Protocol::kLines) win.m_iLineID = line.m_lineIndex + 1;
    win.m_iLineWin = line.m_lineWin;
    // Fillers are dropped: 5, 6, 7, -1, -1 gives three positions.
    for (const int8_t cell : line.m_isSymbolWin)
      if (slot::ChangeReel(cell) >= 0) win.m_vec_ucLinePosition.push_back(uint8_t(cell));
    win.m_iLineNum = int32_t(win.m_vec_ucLinePosition.size());
  }
  return wins;
}

std::vector<int> struck(const slot::Face& before, const slot::Face& after) {
  // Reels from left to right, each from the bottom up, which is the order of the giant's strikes.
  std::vector<int> entries;
  for (int reel = 0; reel < slot::kReels; ++reel)
    for (int entry = (reel + 1) * slot::kRows - 1; entry >= reel * slot::kRows; --entry)
      if (before.at(size_t(entry)) != after.at(size_t(entry))) entries.push_back(entry);
  return entries;
}

// On the last two reels only while three of them are still to be had.
std::array<bool, slot::kReels> lampCalls(const slot::Face& face) {
  std::array<bool, slot::kReels> calls{};
  for (int reel = 0, before = 0; reel < slot::kReels; ++reel) {
    const auto top = face.begin() + reel * slot::kRows;
    const auto here = std::count(top, top + slot::kRows, Obrenth_Protocol::SYMBOL_LAMP);
    // The first three reels need only a lamp of their own. The fourth also needs one before it,
    // the fifth two.
    calls[size_t(reel)] = here > 0 && before >= reel - 2;
    before += int(here);
  }
  return calls;
}

int32_t dearestPicture(const slot::Face& face, const std::vector<Slot_LineInfo>& wins) {
  int32_t best = 0, picture = 0;
  for (const Slot_LineInfo& win : wins) {
    uint8_t own = 0;
    for (const uint8_t cell : win.m_vec_ucLinePosition) {
      const uint8_t symbol = face.at(size_t(slot::ChangeReel(cell)));
      if (symbol >= Obrenth_Protocol::SYMBOL_KNIFE && symbol <= Obrenth_Protocol::SYMBOL_OBRENTH)
        own = std::max(own, symbol);
    }
    // On equal wins the earlier line stays; without any picture the result is 0.
    if (own == 0 || win.m_iLineWin <= best) continue;
    best = win.m_iLineWin;
    picture = own;
  }
  return picture;
}

}  // namespace obrenth
