#pragma once

#include <functional>

#include "games/slots/harrowind/rules/records.h"

// What Harrowind's faces mean, for the client, its local server and the backend.
namespace Harrowind {

constexpr bool isPicture(int symbol) { return symbol >= Define::SYMBOL_LION && symbol <= Define::SYMBOL_LAMP; }

struct FeverLikeInfo {
  int symbol = 0;                                // 0: no pattern shows the same symbol on its five cells
  std::vector<uint8_t> feverIndex, failedIndex;  // the pattern's cells; the others that show its symbol
  bool isFever() const { return isPicture(symbol) && failedIndex.empty(); }
};
FeverLikeInfo GetFeverLikeInfo(const slot::Face&);  // of the first pattern that matches

// The lines with three or more of a kind, both ways; those of bonus symbols or wilds alone pay nothing. Where a line
// reaches as far from the right as from the left, it is listed from the left only.
std::vector<CMD_LineInfo> CountLineInfo(const slot::Face&, int32_t lineBet);
int32_t winOf(const std::vector<CMD_LineInfo>&);

int GetMaxLineWinIndex(const std::vector<CMD_LineInfo>&);  // the first of the best; -1: none pays
// The first symbol on the best line that is no wild; -1: there is none.
int GetMaxLineWinSymbol(const std::vector<CMD_LineInfo>&, const slot::Face&);

using Draw = std::function<double()>;  // from 0 to below 1
// One spin of the fever: each cell that does not show the symbol may turn into it, the likelier the fewer are left.
// The answer is how many do.
int turnFever(slot::Face&, uint8_t symbol, const Draw&);

const CMD_GameSetting& usualOdds();
const Odds& lineOdds(const CMD_GameSetting&, int symbol);  // of three, four and five

}  // namespace Harrowind
