/*
 * Works out the rules that a face follows: whether an arrow or a third scatter matters, which
 * symbols medals make wild, which cells a line wins with, and how a reel refills. The functions
 * keep no state and work on values alone. Cells count reel by reel from the top, so one reel is a
 * run of kRows cells.
 */
#include "games/slots/tovarin/rules/cascade.h"

#include <algorithm>

namespace tovarin {

using enum Tovarin_Protocol::Symbol;

bool hasGoldArrow(const slot::Face& face) {
  return std::ranges::count(std::span(face).last(slot::kRows), MAIN_SYMBOL_GOLD_ARROW) > 0;
}

bool awaitsScatter(const slot::Face& face) {
  return std::ranges::count(std::span(face).first(kLastReel * slot::kRows), MAIN_SYMBOL_SCATTER) >= 2;
}

uint8_t withMedals(uint8_t symbol, int medals) {
  // Symbol 1 needs three medals: with two it stays 1, with three it becomes 1 + 12 = 13. Symbols
  // from 3 on never change.
  return symbol < std::size(kMedalsFor) && medals >= kMedalsFor[symbol] ? symbol + MAIN_SYMBOL_WILD_TOVARIN : symbol;
}

uint8_t plain(uint8_t symbol) { return symbol < MAIN_SYMBOL_WILD_TOVARIN ? symbol : symbol - MAIN_SYMBOL_WILD_TOVARIN; }

std::vector<Slot_LineInfo> winsOf(const std::vector<pX21_WinLine>& lines) {
  std::vector<Slot_LineInfo> wins;
  for (const pX21_WinLine& line : lines) {
    // Checked before the index is used in kLineRows; line numbers in the result start at 1.
    if (line.m_iLineWinValue < 1 || line.m_iLineIndex < 0 || line.m_iLineIndex >= Tovarin_Protocol::kLines) continue;
    Slot_LineInfo win{.m_iLineID = line.m_iLineIndex + 1, .m_iLineWin = line.m_iLineWinValue};
    for (int reel = 0; reel < slot::kReels && size_t(reel) < line.m_vecSymbolWin.size(); ++reel) {
      const int row = Tovarin_Protocol::kLineRows[line.m_iLineIndex][reel] - '0';
      if (line.m_vecSymbolWin[size_t(reel)] != 0)
        win.m_vec_ucLinePosition.push_back(slot::positionOf(reel * slot::kRows + row));
    }
    win.m_iLineNum = int32_t(win.m_vec_ucLinePosition.size());
    wins.push_back(std::move(win));
  }
  return wins;
}

std::array<Fall, slot::kRows> fallOf(std::array<bool, slot::kRows> isLeft) {
  constexpr float kLate = 0.3f, kBetween = 0.1f;
  const auto left = std::ranges::count(isLeft, true);
  // The lower ones go first, but all at once where nothing but the middle one is left, or none.
  const bool isTogether = left == 0 || (left == 1 && isLeft[1]);
  std::array<Fall, slot::kRows> falls;
  // Both indices climb from the bottom, so what is left keeps its order. With only the top symbol
  // left, it falls to row 2 after 0.1 seconds, and new ones fill rows 1 and 0 after 0.2 and 0.3. A
  // symbol that stays in its row has no delay.
  int from = slot::kRows - 1;
  for (int row = slot::kRows - 1; row >= 0; --row) {
    while (from >= 0 && !isLeft[size_t(from)]) --from;
    falls[size_t(row)].from = from >= 0 ? from-- : kAbove;
    if (falls[size_t(row)].from != row) falls[size_t(row)].delay = isTogether ? kLate : kLate - kBetween * float(row);
  }
  return falls;
}

}  // namespace tovarin
