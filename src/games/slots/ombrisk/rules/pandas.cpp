#include "games/slots/ombrisk/rules/pandas.h"

#include <algorithm>

using enum Ombrisk_Protocol::Symbol;

const std::vector<slot::Strip>& Ombrisk_Protocol::freeStrips() {
  static const std::vector<slot::Strip> strips{
      {11, 9, 1,  2, 6, 3, 7, 1, 8, 3, 2, 4,  9, 3, 10, 9,  5, 8, 7,  4, 10, 2, 8,  1, 9, 2, 5,  10, 8,
       4,  9, 10, 4, 9, 6, 7, 6, 8, 9, 7, 10, 5, 8, 3,  10, 8, 7, 10, 9, 1,  8, 10, 7, 1, 2, 10, 8,  5},
      {9, 10, 4, 5, 7, 8,  5, 7, 9, 1, 4, 9, 11, 10, 5, 9, 1, 2, 3,  8, 2, 10, 3, 9, 8, 6,  7, 3, 4, 6,
       2, 10, 8, 9, 4, 10, 1, 2, 8, 6, 5, 9, 1,  8,  6, 5, 7, 8, 10, 3, 8, 10, 7, 2, 9, 10, 3, 8, 12},
      {3, 2, 9, 8, 5, 10, 9, 6, 3,  5, 7, 1, 3,  6, 9, 1, 8, 9, 4, 10, 5, 11, 1,  6, 4, 10, 9, 4, 8, 10, 2,
       8, 7, 4, 8, 7, 4,  1, 6, 10, 9, 8, 7, 10, 8, 7, 4, 8, 6, 5, 10, 8, 2,  10, 3, 7, 10, 9, 2, 5, 12},
      {5, 3, 9,  11, 6, 9, 7,  10, 6, 4, 5, 2, 10, 5, 9, 7, 3, 8, 7, 10, 3,
       6, 2, 10, 8,  4, 9, 10, 8,  1, 6, 9, 1, 10, 7, 9, 8, 2, 1, 4, 8,  12},
      {5, 3, 9, 10, 4, 7, 1, 8, 6, 4, 10, 2,  7, 11, 9, 7, 4, 6, 10, 9, 1, 4,  10, 3, 9,  2, 8, 2,
       4, 7, 5, 10, 3, 6, 7, 5, 4, 3, 2,  10, 5, 8,  3, 1, 8, 7, 9,  1, 8, 10, 9,  8, 10, 6, 9, 12}};
  return strips;
}

namespace ombrisk {

std::vector<Slot_LineInfo> winsOf(const std::vector<PX31_LineInfo>& lines, const slot::Face& face) {
  constexpr slot::Window kOfLines{kRows};
  std::vector<Slot_LineInfo> wins;
  for (const PX31_LineInfo& line : lines) {
    if (line.m_lineWin < 1 || line.m_lineNo < 1 || line.m_lineNo > Ombrisk_Protocol::kLines) continue;
    Slot_LineInfo win{.m_iLineID = line.m_lineNo, .m_iLineWin = line.m_lineWin};
    win.m_iLineNum = std::min<int32_t>(line.m_lineLen, slot::kReels);
    for (int reel = 0; reel < win.m_iLineNum; ++reel) {
      const int entry = reel * kRows + Ombrisk_Protocol::kLineRows[line.m_lineNo - 1][reel] - '0';
      win.m_vec_ucLinePosition.push_back(kOfLines.cellOf(entry));
      if (reel == 0) win.m_iSymbolIndex = face.at(size_t(entry));
    }
    wins.push_back(std::move(win));
  }
  return wins;
}

int heldReel(const slot::Face& face) {
  constexpr int kFirst = 2, kAwaiting = 2;
  for (int reel = kFirst; reel < slot::kReels; ++reel)
    if (std::count(face.begin(), face.begin() + reel * kRows, SYMBOL_SCATER) == kAwaiting) return reel;
  return slot::kReels;
}

Scene sceneFor(int32_t times, Scene forced, const eng::Callback<int(int)>& draw) {
  using enum Scene;
  const auto happens = [&draw](int percent) { return draw(100) < percent; };
  if (forced != None) return forced;
  if (times >= 21 && happens(65)) return FlagSuccess;
  if (times >= 12 && times <= 30 && happens(50)) return StepOnBall;
  if (times >= 6 && times <= 20 && happens(20)) return draw(2) == 1 ? FlagDefeat : PickUpBall;
  return None;
}

std::vector<int> wildsToDeliver(const slot::Face& face, const std::vector<Slot_LineInfo>& wins) {
  constexpr slot::Window kOfLines{kRows};
  std::vector<int> entries;
  for (const Slot_LineInfo& win : wins) {
    for (const uint8_t position : win.m_vec_ucLinePosition) {
      const int entry = kOfLines.entryOf(position);
      if (entry >= kRows && face.at(size_t(entry)) == SYMBOL_WILD && !std::ranges::count(entries, entry))
        entries.push_back(entry);
    }
  }
  return entries;
}

std::vector<int> wildsToCatch(const slot::Face& face, const std::vector<Slot_LineInfo>& wins) {
  constexpr size_t kFewest = 2;
  std::vector<int> best;
  for (const Slot_LineInfo& win : wins) {
    const std::vector<int> wilds = wildsToDeliver(face, {win});
    if (wilds.size() >= kFewest && wilds.size() > best.size()) best = wilds;
  }
  return best;
}

slot::Face beforeTheCatch(slot::Face face, const std::vector<int>& wilds, const eng::Callback<uint8_t()>& draw) {
  for (const int wild : wilds) {
    const auto end = face.begin() + (wild / kRows + 1) * kRows;
    std::shift_left(face.begin() + wild, end, 1);
    *(end - 1) = draw();
  }
  return face;
}

std::vector<slot::Strip> stripsOf(int spins) {
  std::vector<slot::Strip> strips = Ombrisk_Protocol::freeStrips();
  for (size_t reel = 1; reel < strips.size(); ++reel)
    strips[reel].insert(strips[reel].end(), size_t(spins), SYMBOL_WILD);
  return strips;
}

slot::Face openingFace(slot::Face face, const std::vector<slot::Strip>& strips, int wildNum) {
  const size_t shown = wildNum > 11 ? 5 : wildNum > 7 ? 3 : 2;
  for (size_t reel = 1; reel < strips.size(); ++reel) {
    const slot::Strip& strip = strips[reel];
    for (size_t row = 0; row < size_t(kRows); ++row)
      face.at(reel * size_t(kRows) + row) = strip[(strip.size() - shown + row) % strip.size()];
  }
  return face;
}

}  // namespace ombrisk
