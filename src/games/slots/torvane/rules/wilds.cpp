#include "games/slots/torvane/rules/wilds.h"

#include <algorithm>

namespace torvane {

bool isLong(const slot::Face& face, Level level) {
  const auto top = face.begin() + reelOf(level) * slot::kRows;
  return std::count(top, top + slot::kRows, wildOf(level)) == slot::kRows;
}

std::set<int> single(const slot::Face& face, Level level, int vinesSpace) {
  if (level == Vines) return {std::clamp(vinesSpace, 0, slot::kCells - 1)};
  std::set<int> all;
  for (int entry = 0; entry < kAthenasCells; ++entry)
    if (face.at(size_t(entry)) == ATHENA_WILD) all.insert(entry);
  return all;
}

slot::Face below(slot::Face face, const std::set<int>& wilds) {
  constexpr int kFirst = FOOD, kCount = SILVER - FOOD + 1;
  for (const int entry : wilds) face.at(size_t(entry)) = uint8_t(kFirst + (face.at(0) + 3 * entry) % kCount);
  return face;
}

std::vector<Slot_LineInfo> winsOf(const std::vector<WinLine>& lines, const slot::Face& face) {
  std::vector<Slot_LineInfo> wins;
  for (const WinLine& line : lines) {
    if (line.m_iLineWinValue < 1 || line.m_iLineIndex < 0 || line.m_iLineIndex >= kLines) continue;
    Slot_LineInfo win{
        .m_iSymbolIndex = VINES_WILD, .m_iLineID = line.m_iLineIndex + 1, .m_iLineWin = line.m_iLineWinValue};
    for (int reel = 0; reel < slot::kReels && reel < int(line.m_vecSymbolWin.size()); ++reel) {
      if (line.m_vecSymbolWin[size_t(reel)] != 1) break;
      const int entry = reel * slot::kRows + slot::kTwentyFiveLines[line.m_iLineIndex][reel] - '0';
      const uint8_t symbol = face.at(size_t(entry));
      if (symbol < SCATTER) win.m_iSymbolIndex = symbol;
      win.m_vec_ucLinePosition.push_back(slot::positionOf(entry));
    }
    win.m_iLineNum = int32_t(win.m_vec_ucLinePosition.size());
    wins.push_back(std::move(win));
  }
  return wins;
}

}  // namespace torvane
