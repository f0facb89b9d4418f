#pragma once

#include "backend/core/chance.h"
#include "games/arcade/mobrel/rules/records.h"

// How a roll is drawn, and what it pays.
namespace backend::mobrel {

using namespace ::mobrel;

inline constexpr std::array<int32_t, kCorners> kCornerOdds{3, 4, 5, 6};  // owl, monkey, sheep, wolf
inline constexpr std::array<SYMBOL, kCorners> kSecondSymbols{SYMBOL_TIGER, SYMBOL_ELEPHANT, SYMBOL_MOBREL,
                                                             SYMBOL_MOBREL};
inline constexpr std::array<int32_t, kCorners> kSpecialBets{50, 100, 150, 200};  // from which they count

// What is lit on the ring, and what stands on the reels.
struct Table {
  std::vector<int> lamps;
  std::array<SYMBOL, kReels> reels{};  // with the jokers that are still to be animals
};

struct Wins {
  int32_t odds = 0;  // in all, for the bet of one field
  std::array<SYMBOL, kReels> animals{};
  Str_OddsShow fields;
  Symbols line = Symbols(kReels), pairs = Symbols(kReels);
};

// Three or four alike on the reels pay as a line. Each lit lamp of a corner's symbol pays that corner's odds for every
// reel that shows the same. Jokers become whatever pays most.
Wins winsOf(const Table&, int32_t totalBet);

int drawStop(Chance&);
std::array<SYMBOL, kReels> drawReels(Chance&);

// The lamps of the free runs behind that stop: four or six, and once more if they meet the other one that gives some.
std::vector<std::vector<int>> drawFreeLamps(Chance&, int stop);

}  // namespace backend::mobrel
