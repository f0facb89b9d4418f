#pragma once

#include "backend/core/game.h"
#include "games/slots/common/long_symbols/rules/records.h"

// The host of a slot with long symbols: five reels, wins by ways from the left, free games in which reels grow, and the
// eggs.
namespace backend::long_symbols {

// In strips: dpthm the golden dragon, phoenix, tiger, horse and monkey, DPTH the plain ones, AKQJ8, S scatter, W wild,
// F feature wild. A plain animal turns golden with the level of the bet.
struct Tables {
  using Strips = std::vector<std::string_view>;
  std::vector<int> baseBets, lineBets;
  bool levelsByLineBet = false;          // else by the base bet, which then also opens the pots one by one
  int goldAtFirst = 0;                   // golden animals, and free games beside the monkey's, on the lowest level
  std::vector<longslot::GameOdds> odds;  // scatter first
  Strips mainStrips;
  std::array<Strips, 5> freeStrips;  // monkey to dragon; the three reels in the middle get the long animal besides
  std::vector<int> firstPots;        // grand to mini
  int jackpotMode = 0;
};

MakesHost hostWith(const Tables&);  // which outlive it

}  // namespace backend::long_symbols
