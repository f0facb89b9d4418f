/*
 * Rates a hand by counting how many cards share each number, sorting the cards by that count and
 * then by power, and reading the type off the two largest groups. Five different numbers are then
 * checked for a straight, which brings its own order and strength. The result is one number for
 * type and leading strength plus a list of powers, which the comparison uses to break ties.
 */
#include "games/table/common/poker/poker_hand.h"

#include <algorithm>
#include <stdexcept>

namespace table {
namespace {

HandType typeOf(int most, int second) {  // how many cards the two largest groups of a number have
  if (most == 4) return FourOfAKind;
  if (most == 3) return second == 2 ? FullHouse : ThreeOfAKind;
  if (most == 2) return second == 2 ? TwoPairs : OnePair;
  return HighCard;
}

}  // namespace

PokerHand pokerHand(std::span<const int> cards, Straights straights) {
  PokerHand hand;
  if (cards.empty() || cards.size() > hand.cards.size()) throw std::invalid_argument("a hand has one to five cards");
  hand.count = int(cards.size());
  std::array<int8_t, kCardNumbers> alike{};
  // Starts as false for fewer than five cards, so four hearts never make a flush.
  bool isSuited = cards.size() == hand.cards.size();
  for (const int card : cards) {
    ++alike[size_t(cardNumber(card))];
    isSuited &= cardSuit(card) == cardSuit(cards[0]);
  }
  const auto groupOf = [&](int card) { return alike[size_t(cardNumber(card))]; };

  const auto last = std::ranges::copy(cards, hand.cards.begin()).out;
  std::sort(hand.cards.begin(), last, [&](int a, int b) {
    if (groupOf(a) != groupOf(b)) return groupOf(a) > groupOf(b);
    // The card itself comes last, only to make the layout definite; it changes no power.
    return cardPower(a) != cardPower(b) ? cardPower(a) > cardPower(b) : a < b;
  });
  // The largest group stands first, so the card at index most opens the second one: in K K 5 5 3
  // that is index 2, a five. A hand that is a single group has no such card.
  const int most = groupOf(hand.cards[0]), second = most < hand.count ? groupOf(hand.cards[size_t(most)]) : 0;
  hand.type = typeOf(most, second);
  int strength = cardPower(hand.cards[0]);

  if (isSuited && most == 1) hand.type = Flush;
  // With five different numbers, finding all five of a row means that the hand is exactly that
  // row.
  if (hand.count == 5 && most == 1) {
    const auto row = std::ranges::find_if(straights, [&](auto& numbers) {
      return std::ranges::all_of(numbers, [&](int n) { return alike[size_t(n)]; });
    });
    if (row != straights.end()) {
      hand.type = isSuited ? StraightFlush : Straight;
      // The row's index replaces the card's power: A 2 3 4 5 has index 8 and gives 408, below the
      // 409 of A K Q J T although both hold an ace.
      strength = int(row - straights.begin());
      const auto place = [&](int card) { return std::ranges::find(*row, cardNumber(card)); };
      std::ranges::sort(hand.cards, {}, place);
    }
  }
  // Strength is at most 13, so it never reaches into the next type: a pair of aces is 113, the
  // lowest two pairs 202.
  hand.power = hand.type * 100 + strength;
  // Taken after the last sort, so that powers follow the final order of the cards.
  std::transform(hand.cards.begin(), last, hand.powers.begin(), cardPower);
  return hand;
}

int compareHands(const PokerHand& a, const PokerHand& b) {
  if (a.power != b.power) return a.power - b.power;
  for (size_t i = 0; i < size_t(std::min(a.count, b.count)); ++i)
    if (a.powers[i] != b.powers[i]) return a.powers[i] - b.powers[i];
  return 0;
}

}  // namespace table
