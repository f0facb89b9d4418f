#pragma once

#include <span>

#include "backend/core/chance.h"
#include "games/table/common/poker/poker_hand.h"
#include "games/table/stud/rules/stakes.h"

namespace backend::stud {

using namespace ::stud;

std::vector<int8_t> pack();  // from the eights to the aces

::table::PokerHand handOf(std::span<const int8_t> cards);  // an ace also stands below the eight
Prize prizeOf(const ::table::PokerHand&);

// How the pot is shared: nobody wins more from another than he has put in himself.
struct Share {
  int32_t win = 0;  // with what the house draws of it
  int32_t drawn = 0;
};
std::vector<Share> shareOut(const Stakes&, const std::vector<::table::PokerHand>&, int32_t perMille);

// What a player can see: his own cards, and the open ones of those who are still in.
struct View {
  std::vector<int8_t> own;
  std::vector<std::vector<int8_t>> others;
};
double hopeOf(Chance&, const View&);  // that his will be the best hand

}  // namespace backend::stud
