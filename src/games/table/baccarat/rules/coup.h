#pragma once

#include <span>

#include "games/table/baccarat/rules/protocol.h"

// What the cards of a round count, and what follows from that.
namespace baccarat {

using enum Baccarat_Protocol::Area;
using Sides = std::span<const table::DrawingInfo>;  // the banker's cards, then the player's

inline int pointOf(table::Card card) { return card.rank <= 8 ? card.rank + 1 : 0; }
inline int twoCardPoint(const table::DrawingInfo& side) { return (pointOf(side.card(0)) + pointOf(side.card(1))) % 10; }
inline bool isPair(const table::DrawingInfo& side) { return side.card(0).rank == side.card(1).rank; }
inline bool isPerfectPair(const table::DrawingInfo& side) { return side.card(0) == side.card(1); }

// Who takes a third card; when both do, together or one after the other.
enum class ADDTYPE : uint8_t { Banker, Player, TwoSame, TwoDiffer, Non };
ADDTYPE CheckCard(Sides);

int winnerOf(Sides);  // one of the first three areas
int8_t historyByte(Sides);

// For servers.
void deal(table::DrawingInfo& side, table::Card);  // and count it
bool bankerDraws(int bankerPoint, int playersThird);

enum class WinLevel : uint8_t { You, Big, Mega, Super, Small, None };  // the first four have a panel
WinLevel winLevelOf(int64_t totalBet, int64_t totalWin);

struct PayoutChip {
  int64_t value;
  bool isLabelled;
  bool operator==(const PayoutChip&) const = default;
};
constexpr size_t kChipsInColumn = 5;
// What the dealer puts beside a stake that has won something.
std::vector<PayoutChip> payoutChips(int area, int64_t stake, const std::vector<int32_t>& odds, bool isTie);

}  // namespace baccarat
