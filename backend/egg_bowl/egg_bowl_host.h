#pragma once

#include "backend/core/game.h"
#include "games/slots/common/egg_bowl/rules/protocol.h"

// The host of a slot with an egg bowl: five reels, wins by ways from the left, free games without cards, and twelve
// eggs.
namespace backend::egg_bowl {

// In strips: CDIF chicken, jade, ingot and firecracker, which turn golden with the level of the bet; O coin, AKQJT9, W
// wild, S scatter.
struct Tables {
  std::vector<int> baseBets;
  std::vector<int> lineBets{1, 2, 3, 4, 5, 6, 8, 10, 15, 20, 30, 50};
  bool levelsByLineBet = false;            // then the jackpot's mode decides the base bet
  int goldAtFirst = 0;                     // golden symbols, and open pots, on the lowest level
  int topLevel = 4;                        // of the bowl
  std::vector<::egg_bowl::GameOdds> odds;  // of the golden symbols
  std::vector<std::string_view> mainStrips, freeStrips;
  std::vector<int> firstPots;  // grand to mini
  int jackpotMode = 0;
};

MakesHost hostWith(const Tables&);  // which outlive it

}  // namespace backend::egg_bowl
