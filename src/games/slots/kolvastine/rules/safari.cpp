/*
 * Tells what a face or the lines of a spin lead to, with functions that keep no state but the
 * fixed maps. Faces are read a reel at a time through columnOf, on which the checks for bonus
 * symbols and wilds rest.
 */
#include "games/slots/kolvastine/rules/safari.h"

#include <algorithm>
#include <span>

namespace kolvastine {

using enum Kolvast_Protocol::Symbol;

static auto columnOf(const slot::Face& face, int reel) {
  return std::span(face).subspan(size_t(reel) * slot::kRows, slot::kRows);
}

std::array<bool, slot::kReels> bonusCalls(const slot::Face& face) {
  std::array<bool, slot::kReels> calls{};
  for (int reel = 0, called = 0; reel < slot::kReels; ++reel) {
    // Three must still be possible: reels 0 to 2 need no call before them, reel 3 needs one and
    // reel 4 two. A reel counts once, however many bonus symbols it has.
    const int fewest = std::max(0, reel - 2);
    calls[size_t(reel)] = called >= fewest && std::ranges::count(columnOf(face, reel), MAIN_SYMBOL_BONUS) > 0;
    called += calls[size_t(reel)];
  }
  return calls;
}

bool isWild(const slot::Face& face, int reel) {
  return std::ranges::count(columnOf(face, reel), MAIN_SYMBOL_WILD) == slot::kRows;
}

bool hasGrownWild(const slot::Face& face) { return isWild(face, 1) || isWild(face, 2) || isWild(face, 3); }

std::vector<Slot_LineInfo> winsOf(const std::vector<pX17_WinLine>& lines) {
  std::vector<Slot_LineInfo> wins;
  for (const pX17_WinLine& line : lines) {
    if (line.m_iLineWinValue < 1 || line.m_iLineIndex < 0 || line.m_iLineIndex >= Kolvast_Protocol::kLines) continue;
    Slot_LineInfo win{.m_iLineID = line.m_iLineIndex + 1, .m_iLineWin = line.m_iLineWinValue};
    // Values beyond the face mark reels that take no part, so the count below covers real cells
    // only.
    std::ranges::copy_if(line.m_vecSymbolWin, std::back_inserter(win.m_vec_ucLinePosition),
                         [](uint8_t cell) { return cell < slot::kCells; });
    win.m_iLineNum = int32_t(win.m_vec_ucLinePosition.size());
    wins.push_back(std::move(win));
  }
  return wins;
}

const std::vector<int>& stopsOf(int stage) {
  static const std::vector<int> maps[kMaps] = {{0, 2, 3, 5, 6, 7, 8, 9, 11, 12},
                                               {1, 2, 3, 4, 5, 6, 8, 9, 11, 12, 13},
                                               {0, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 13},
                                               {0, 2, 3, 5, 6, 7, 8, 9, 10, 11, 12},
                                               {0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13}};
  // Stage 7 gives 7 % 5 = 2, the third map; a negative stage is taken as 0.
  return maps[std::max(stage, 0) % kMaps];
}

}  // namespace kolvastine
