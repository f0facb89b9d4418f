#pragma once

#include <span>
#include <string_view>

#include "games/slots/common/long_symbols/rules/growth.h"

// The demonstration that the local server plays: what the free spins and the egg picks bring, one after the other.
namespace long_symbols {

inline constexpr int32_t kPiece1 = -1, kPiece2 = -2, kPiece3 = -3;  // of the mode's long symbol

struct ScriptedCell {
  int8_t reel, row;
  int32_t symbol;  // or a piece
};
struct ScriptedSpin {
  std::span<const ScriptedCell> cells;  // the other ones are drawn
  std::string_view wins;                // a 1 for each cell that wins, reel by reel, five cells each
  int32_t moreSpins = 0;
  bool jackpot = false;  // the egg game follows
};
const ScriptedSpin& scriptedSpin(size_t number);  // beyond the last one, the second half goes round

struct ScriptedPick {
  int32_t content;
  int32_t win = 0;  // above 0: the last pick
};
const ScriptedPick& scriptedPick(size_t number, bool bonus);  // bonus: the third ingot comes, too

}  // namespace long_symbols
