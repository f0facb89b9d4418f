#pragma once

#include <algorithm>
#include <optional>
#include <vector>

#include "games/table/chinese_poker/rules/protocol.h"
#include "games/table/common/poker/poker_hand.h"

// Thirteen cards in three rows, of which none may be better than the one behind it.
namespace chinese_poker {

enum Row { Back, Middle, Front };
inline constexpr int kRows = 3, kHandSize = 13;
inline constexpr std::array<size_t, kRows> kRowSizes{5, 5, 3};
using Cards = std::vector<int>;
using Rows = std::array<Cards, kRows>;
using RowHands = std::array<table::PokerHand, kRows>;

// One card of each number, in the layout that isDragon() looks for. It beats all, and its rows are not compared.
inline constexpr auto kDragon = table::HandType(9);

Rows rowsOf(const ChinesePoker_PlayerHand&);
bool areCards(const Rows&);  // whatever came over the wire
ChinesePoker_PlayerHand handOf(const Rows&, int32_t style = 0);
Rows rowsFrom(const Cards&);  // thirteen, those of the back first
Cards allOf(const Rows&);

int displayPower(int card);  // the hand lies by it: from the two of diamonds to the ace of spades
Cards sortedForDisplay(Cards);

bool isDragon(const Cards&);
Rows dragonRows(Cards);  // from the king down to the ace

RowHands check(const Rows&);  // partly filled, too; an empty one is NoHand
bool isFull(const Rows&);

struct OrderFaults {
  bool backMiddle = false, middleFront = false, backFront = false;
  bool any() const { return backMiddle || middleFront || backFront; }
  bool of(int row) const {
    return row == Back ? backMiddle || backFront : row == Middle ? backMiddle || middleFront : middleFront || backFront;
  }
};
OrderFaults orderFaults(const RowHands&);  // among the rows that are full

// --- what the cards in the hand offer

enum Combination { Pair, TwoPair, ThreeOfKind, Straight, Flush, FullHouse, FourOfKind, StraightFlush };
inline constexpr int kCombinations = StraightFlush + 1;
using Offers = std::array<std::vector<Cards>, kCombinations>;  // each the best first
Offers combinationsIn(const Cards& inDisplayOrder);

}  // namespace chinese_poker
