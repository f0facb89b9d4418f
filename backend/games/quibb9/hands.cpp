#include "hands.h"

#include <algorithm>

namespace backend::quibb9 {
namespace {

int rankOf(uint8_t card) { return card % 13 + 1; }
int suitOf(uint8_t card) { return card / 13; }

bool isStraight(const Cards& cards) {  // the ace is low, or follows the king
  std::vector<int> ranks;
  for (const uint8_t card : cards) ranks.push_back(rankOf(card));
  std::ranges::sort(ranks);
  return (ranks[1] == ranks[0] + 1 && ranks[2] == ranks[1] + 1) || ranks == std::vector{1, 12, 13};
}

}  // namespace

Hand handOf(Cards cards) {
  std::erase(cards, kNoCard);
  Hand hand{.odds = 1};
  const auto all = [&](auto fits) { return std::ranges::all_of(cards, fits); };
  for (const uint8_t card : cards) hand.points += std::min(rankOf(card), 10);
  hand.points %= 10;
  const bool isFlush = all([&](uint8_t card) { return suitOf(card) == suitOf(cards[0]); });
  const bool isSame = all([&](uint8_t card) { return rankOf(card) == rankOf(cards[0]); });
  if (cards.size() == 2) {
    if (hand.points >= 8) hand.type = hand.points == 8 ? God8 : God9;
    if (isFlush || isSame) hand.odds = 2;
  } else {
    const bool runs = isStraight(cards);
    hand.type = isSame                                                ? Three
                : runs && isFlush                                     ? Straight_Flush
                : runs                                                ? Straight
                : all([](uint8_t card) { return rankOf(card) > 10; }) ? ThreePeople
                                                                      : Normal;
    hand.odds = isSame || (runs && isFlush) ? 5 : hand.type != Normal || isFlush ? 3 : 1;
  }
  cards.resize(3, kNoCard);
  hand.cards = std::move(cards);
  return hand;
}

int compare(const Hand& a, const Hand& b) {
  if (a.type != b.type) return a.type - b.type;  // they are numbered by what they beat
  return a.type == Normal ? a.points - b.points : 0;
}

bool mustCall(const Hand& hand) { return hand.points <= 3; }

int64_t profit(int64_t stake, const Hand& player, const Hand& banker) {
  const int better = compare(player, banker);
  return better > 0 ? stake * player.odds : better < 0 ? -stake * banker.odds : 0;
}

}  // namespace backend::quibb9
