/*
 * Reads a face of 15 cells and tells what it is worth: whether a fever pattern matches, which
 * lines win, how much, and with which symbol. CountLineInfo lists the wins; winOf and the two
 * GetMaxLineWin functions work on that list, the symbol one on the same face as well. turnFever is
 * the one function that changes a face.
 */
#include "games/slots/harrowind/rules/utility.h"

#include <algorithm>
#include <cmath>
#include <numeric>

#include "engine/core/ref.h"

namespace Harrowind {

using enum Define::Symbol;

FeverLikeInfo GetFeverLikeInfo(const slot::Face& face) {
  if (face.size() != Define::kCells) throw eng::Error("a face has other than 15 cells");
  for (const Define::Cells& pattern : Define::FEVER_PATTERN) {
    const uint8_t symbol = face[pattern[0]];
    // The cells must be equal as numbers: a wild does not stand in for another symbol here, as it
    // does on a line.
    if (!std::ranges::all_of(pattern, [&](uint8_t cell) { return face[cell] == symbol; })) continue;
    FeverLikeInfo info{.symbol = symbol, .feverIndex = {pattern.begin(), pattern.end()}};
    for (uint8_t cell = 0; cell < Define::kCells; ++cell)
      if (face[cell] == symbol && !std::ranges::count(pattern, cell)) info.failedIndex.push_back(cell);
    return info;
  }
  return {};
}

std::vector<CMD_LineInfo> CountLineInfo(const slot::Face& face, int32_t lineBet) {
  if (face.size() != Define::kCells) throw eng::Error("_CountLineInfo len != 15");
  constexpr uint8_t kFewest = 3;
  std::vector<CMD_LineInfo> wins;
  for (size_t line = 0; line < Define::LINE_DEF.size(); ++line) {
    const Define::Cells& cells = Define::LINE_DEF[line];
    // Leading wilds take the symbol of the first cell that is none: wild, lion, wild, lamp, lamp
    // counts as three lions, so usualOdds gives 50 and a line bet of 10 pays 500.
    const auto first = std::ranges::find_if(cells, [&](uint8_t cell) { return face[cell] != SYMBOL_WILD; });
    const int symbol = first == cells.end() ? int(SYMBOL_WILD) : face[*first];
    const auto end =
        std::ranges::find_if(cells, [&](uint8_t cell) { return face[cell] != symbol && face[cell] != SYMBOL_WILD; });
    const uint8_t length = uint8_t(end - cells.begin()), number = uint8_t(line + 1);
    const auto isTwin = [&](const CMD_LineInfo& other) {
      return other.m_lineNo + Define::SLOT_LINES == number && other.m_lineLen == length;
    };
    if (length < kFewest || std::ranges::any_of(wins, isTwin)) continue;
    const int32_t odds = isPicture(symbol) ? lineOdds(usualOdds(), symbol).at(length - kFewest) : 0;
    wins.push_back({number, odds * lineBet, length});
  }
  return wins;
}

int32_t winOf(const std::vector<CMD_LineInfo>& lines) {
  return std::accumulate(lines.begin(), lines.end(), 0,
                         [](int32_t sum, const CMD_LineInfo& line) { return sum + line.m_lineWin; });
}

int GetMaxLineWinIndex(const std::vector<CMD_LineInfo>& lines) {
  const auto best = std::ranges::max_element(lines, {}, &CMD_LineInfo::m_lineWin);
  // Lines of bonus symbols or wilds are listed with a win of 0, so even the best line may pay
  // nothing.
  return best == lines.end() || best->m_lineWin < 1 ? -1 : int(best - lines.begin());
}

int GetMaxLineWinSymbol(const std::vector<CMD_LineInfo>& lines, const slot::Face& face) {
  const int best = GetMaxLineWinIndex(lines);
  if (best < 0) return -1;
  // m_lineNo counts from 1, LINE_DEF from 0. A line that pays has a picture as its first symbol
  // that is no wild, so the walk finds the one that won.
  for (const uint8_t cell : Define::LINE_DEF.at(lines[size_t(best)].m_lineNo - 1u))
    if (face.at(cell) != SYMBOL_WILD) return face[cell];
  return -1;
}

int turnFever(slot::Face& face, uint8_t symbol, const Draw& draw) {
  const int left = int(std::ranges::count_if(face, [symbol](uint8_t cell) { return cell != symbol; }));
  // Each cell left turns with a chance of one in oneOf: ten left give 0.5 * 10 + 1 = 6, four give
  // 4, and the last one is sure to turn.
  const int oneOf = left < 5 ? left : int(std::lrint(0.5 * left + 1));
  int turned = 0;
  for (uint8_t& cell : face) {
    if (cell == symbol) continue;
    if (int(oneOf * draw()) == 0) {
      cell = symbol;
      ++turned;
      continue;
    }
    // A number from 1 to 8. The next two lines move it off the fever's symbol, since a cell that
    // showed it by chance would be missing from the count, and replace the bonus symbol or
    // anything above it by a neighbour of the fever's symbol.
    int other = int(std::lrint(7 * draw() + 1));
    if (other == symbol) ++other;
    if (other >= SYMBOL_BONUS) other = symbol == SYMBOL_LION ? symbol + 1 : symbol - 1;
    cell = uint8_t(other);
  }
  return turned;
}

const CMD_GameSetting& usualOdds() {
  static const CMD_GameSetting odds{.m_odds1Line = {50, 200, 1000},
                                    .m_odds2Line = {20, 80, 400},
                                    .m_odds3Line = {15, 40, 200},
                                    .m_odds4Line = {10, 30, 160},
                                    .m_odds5Line = {7, 20, 100},
                                    .m_odds6Line = {5, 15, 60},
                                    .m_odds7Line = {2, 6, 25},
                                    .m_doubleOdds = {50, 16, 8, 4, 2},
                                    .m_allSamePrizeOdds = {5000, 1500, 600, 300, 150, 90, 60},
                                    .m_bonusXmasOdds = {12, 10, 8, 6, 4, 2, 1},
                                    .m_bonusKitchenOdds = {150, 100, 60, 40, 20, 2},
                                    .m_bonusLionOdds = {20, 10, 5, 2, 1}};
  return odds;
}

const Odds& lineOdds(const CMD_GameSetting& s, int symbol) {
  const Odds* const all[] = {&s.m_odds1Line, &s.m_odds2Line, &s.m_odds3Line, &s.m_odds4Line,
                             &s.m_odds5Line, &s.m_odds6Line, &s.m_odds7Line};
  // The index is not checked, so the symbol has to be a picture; CountLineInfo asks isPicture
  // first.
  return *all[symbol - SYMBOL_LION];
}

}  // namespace Harrowind
