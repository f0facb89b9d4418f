/*
 * Turns faces and server records into what the client shows: reels to call, cells the bomb has
 * hit, winning positions, and the fates of the weapons. The functions keep no state. Faces are
 * indexed by entry, reel after reel, while the server's cells run row by row, so winsOf converts
 * them.
 */
#include "games/slots/salvenor/rules/hunt.h"

#include <algorithm>

#include "games/slots/common/rules/rows_from_top.h"

namespace salvenor {

// Two with none on the last reel, or more than two: all of them. Otherwise only the first, and not on the last reels.
std::array<bool, slot::kReels> bonusCalls(const slot::Face& face) {
  std::array<bool, slot::kReels> calls{};
  for (int entry = 0; entry < slot::kCells; ++entry)
    if (face.at(size_t(entry)) == Salvenor_Protocol::SYMBOL_BONUS) calls[size_t(entry / slot::kRows)] = true;
  const auto found = std::ranges::count(face, uint8_t(Salvenor_Protocol::SYMBOL_BONUS));
  if (found > 2 || (found == 2 && !calls.back())) return calls;
  const auto first = std::ranges::find(calls, true);
  // Maps on reels 1 and 4 leave only reel 1; a single map on reel 3 leaves none.
  if (first != calls.end()) std::fill(first + 1, calls.end(), false);
  calls[3] = calls[4] = false;
  return calls;
}

std::vector<int> changedCells(const slot::Face& first, const slot::Face& last) {
  std::vector<int> changed;
  for (int entry = 0; entry < slot::kCells; ++entry)
    if (first.at(size_t(entry)) != last.at(size_t(entry))) changed.push_back(entry);
  return changed;
}

std::vector<Slot_LineInfo> winsOf(const std::vector<Salvenor_WinLine>& lines) {
  std::vector<Slot_LineInfo> wins;
  for (const Salvenor_WinLine& line : lines) {
    // Indexes outside 0 to 19 are dropped; the others become IDs from 1 to 20.
    if (line.m_iLineIndex < 0 || line.m_iLineIndex >= Salvenor_Protocol::kLines) continue;
    Slot_LineInfo win{.m_iLineID = line.m_iLineIndex + 1, .m_iLineWin = line.m_iLineWinValue};
    for (const uint8_t cell : line.m_vecSymbolWin)
      if (cell < slot::kCells) win.m_vec_ucLinePosition.push_back(slot::positionOf(slot::from_top::entryOf(cell)));
    win.m_iLineNum = int32_t(win.m_vec_ucLinePosition.size());
    wins.push_back(std::move(win));
  }
  return wins;
}

std::array<bool, kWeapons> fatesOf(int picked, bool hasWon, eng::Random& chance) {
  std::array<bool, kWeapons> fates{};
  for (bool& fate : fates) fate = chance.range(0, 2) > 0;
  fates[size_t(picked)] = hasWon;
  // If all three agree, another one is turned round. From picked 1, an offset of 1 leads to weapon
  // 2 and an offset of 2 to weapon 0.
  if (std::ranges::count(fates, hasWon) == kWeapons)
    fates[size_t(picked + chance.range(1, kWeapons)) % kWeapons] = !hasWon;
  return fates;
}

}  // namespace salvenor
