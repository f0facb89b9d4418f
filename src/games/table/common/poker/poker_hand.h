#pragma once

#include <array>
#include <cstdint>
#include <span>

// What cards are worth at a poker table. A card is suit * 13 + number: spades, hearts, clubs, diamonds; from the ace,
// 0, to the king, 12.
namespace table {

inline constexpr int kSuits = 4, kCardNumbers = 13, kPack = kSuits * kCardNumbers;
constexpr int cardNumber(int card) { return card % kCardNumbers; }
constexpr int cardSuit(int card) { return card / kCardNumbers; }
constexpr int cardPower(int card) { return cardNumber(card) ? cardNumber(card) : kCardNumbers; }  // 1: two; 13: ace

enum HandType : int16_t {
  NoHand = -1,
  HighCard,
  OnePair,
  TwoPairs,
  ThreeOfAKind,
  Straight,
  Flush,
  FullHouse,
  FourOfAKind,
  StraightFlush
};

// The numbers of each straight, as its cards are laid out; the weakest first.
using Straights = std::span<const std::array<int8_t, 5>>;
inline constexpr std::array<std::array<int8_t, 5>, 10> kStraights{{{5, 4, 3, 2, 1},
                                                                   {6, 5, 4, 3, 2},
                                                                   {7, 6, 5, 4, 3},
                                                                   {8, 7, 6, 5, 4},
                                                                   {9, 8, 7, 6, 5},
                                                                   {10, 9, 8, 7, 6},
                                                                   {11, 10, 9, 8, 7},
                                                                   {12, 11, 10, 9, 8},
                                                                   {0, 1, 2, 3, 4},  // the second best
                                                                   {0, 12, 11, 10, 9}}};

// One to five cards, in the order in which they count: a pair stands before the others.
struct PokerHand {
  HandType type = NoHand;
  int power = 0;  // the type times 100, and how good the best of its cards or its straight is
  int count = 0;
  std::array<int, 5> cards{}, powers{};  // powers: cardPower() of each

  std::span<const int> held() const { return {cards.data(), size_t(count)}; }
};

// Straights and flushes take five cards.
PokerHand pokerHand(std::span<const int> cards, Straights = kStraights);

// Above 0: the first one is better. 0: as good; suits never decide. Of hands that differ in length as many cards count
// as the shorter one has.
int compareHands(const PokerHand&, const PokerHand&);

}  // namespace table
