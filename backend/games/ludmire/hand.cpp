#include "hand.h"

#include <algorithm>

namespace backend::ludmire {

CARD_TYPE typeOf(const Bytes& hand) {
  std::array<int, A + 1> alike{};
  int jokers = 0, color = NO_COLOR;
  bool isFlush = true;
  for (const uint8_t one : hand) {
    if (GetCardNum(one) == JOKER) {
      ++jokers;
      continue;
    }
    ++alike[size_t(GetCardNum(one))];
    isFlush &= color == NO_COLOR || color == GetCardColor(one);
    color = GetCardColor(one);
  }
  if (jokers == kCards) return CT_5BARS;

  const bool isMixed = std::ranges::max(alike) == 1;
  const auto spans = [&](int lowest) {  // five in a row from there; 1 is the ace, too
    int there = jokers;
    for (int number = lowest; number < lowest + kCards; ++number) there += alike[size_t(number == 1 ? A : number)];
    return isMixed && there == kCards;
  };
  constexpr int kTen = 10;
  bool isStraight = false;
  for (int lowest = 1; lowest <= kTen; ++lowest) isStraight |= spans(lowest);

  const int most = std::ranges::max(alike) + jokers;
  const auto pairs = std::ranges::count(alike, 2);
  const bool isFullHouse = (jokers == 0 && pairs == 1 && most == 3) || (jokers == 1 && pairs == 2);
  if (isFlush && spans(kTen)) return CT_ROYALFLUSH;
  if (most >= kCards) return CT_5OFAKIND;
  if (isFlush && isStraight) return CT_STRAIGHTFLUSH;
  if (most == 4) return CT_4OFAKIND;
  if (isFullHouse) return CT_FULLHOUSE;
  if (isFlush) return CT_FLUSH;
  if (isStraight) return CT_STRAIGHT;
  if (most == 3) return CT_3OFAKIND;
  if (pairs == 2) return CT_TWOPAIRS;
  constexpr int kLeastPair = 7;
  for (size_t number = kLeastPair; number < alike.size(); ++number)
    if (alike[number] + jokers == 2) return CT_HIGHPAIR;
  return CT_NONE;
}

Bytes pack() {
  Bytes cards{kJokerCard};
  for (int number = LOWEST; number <= A; ++number)
    for (const int color : {CLUB, DIAMOND, HEART, SPADE}) cards.push_back(card(number, color));
  return cards;
}

namespace {

Bytes without(Bytes cards, const Bytes& hand) {
  std::erase_if(cards, [&](uint8_t one) { return std::ranges::count(hand, one) > 0; });
  return cards;
}

double oddsOf(CARD_TYPE type) { return type == CT_NONE ? 0 : kOdds1[size_t(type) - 1]; }

// What keeping these cards of the hand is worth, as a share of the bet: exactly for four and five, by experience below.
double hopeOf(const Bytes& kept, const Bytes& rest) {
  if (kept.size() == kCards) return oddsOf(typeOf(kept));
  if (kept.size() == kCards - 1) {
    double sum = 0;
    for (const uint8_t next : rest) {
      Bytes hand = kept;
      hand.push_back(next);
      sum += oddsOf(typeOf(hand));
    }
    return sum / double(rest.size());
  }
  constexpr int kHigh = 7;
  int highest = 0, jokers = 0;
  for (const uint8_t one : kept) GetCardNum(one) == JOKER ? ++jokers : highest = std::max(highest, GetCardNum(one));
  for (const uint8_t one : kept)
    if (GetCardNum(one) != JOKER && GetCardNum(one) != highest) return 0;
  const bool isHigh = highest >= kHigh || (kept.size() == 1 && jokers == 1);
  switch (kept.size()) {
    case 3:
      return 2.1;
    case 2:
      return isHigh ? 1.2 : 0.5;
    case 1:
      return jokers == 1 ? 1.1 : isHigh ? 0.4 + highest * 0.002 : 0;
    default:
      return 0.38;
  }
}

}  // namespace

Bytes suggestedHolds(const Bytes& hand) {
  const Bytes rest = without(pack(), hand);
  Bytes best(kCards);
  double most = -1;
  for (unsigned choice = 0; choice < 1u << kCards; ++choice) {
    Bytes kept, holds(kCards);
    for (size_t i = 0; i < kCards; ++i)
      if (choice >> i & 1) {
        holds[i] = 1;
        kept.push_back(hand[i]);
      }
    if (const double hope = hopeOf(kept, rest); hope > most) {
      most = hope;
      best = holds;
    }
  }
  return best;
}

Bytes drawn(Chance& chance, const Bytes& hand, const Bytes& holds) {
  Bytes cards = hand, rest = without(pack(), hand);
  for (size_t i = 0; i < cards.size(); ++i) {
    if (holds[i] == 1) continue;
    const auto next = rest.begin() + roll(chance, rest.size());
    cards[i] = *next;
    rest.erase(next);
  }
  return cards;
}

Bytes handOf(Chance& chance, CARD_TYPE type) {
  constexpr int kTen = 10;
  const auto run = [](int from, bool isFlush) {
    Bytes cards;
    for (int i = 0; i < kCards; ++i) cards.push_back(card(from + i, isFlush || i % 2 ? HEART : CLUB));
    return cards;
  };
  Bytes hand(kCards, kJokerCard);
  switch (type) {
    case CT_5BARS:
      break;
    case CT_ROYALFLUSH:
      hand = run(kTen, true);
      break;
    case CT_STRAIGHTFLUSH:
      hand = run(between(chance, LOWEST, kTen - 1), true);
      break;
    case CT_5OFAKIND:
    case CT_4OFAKIND: {
      const int number = between(chance, LOWEST, K);
      for (int color = CLUB; color <= SPADE; ++color) hand[size_t(color)] = card(number, color);
      if (type == CT_4OFAKIND) hand[0] = card(A, HEART);
      break;
    }
    default:
      hand = drawUntil([&] { return drawn(chance, Bytes(kCards), Bytes(kCards)); },
                       [&](const Bytes& one) { return typeOf(one) == type; });
  }
  mix(chance, hand);
  return hand;
}

}  // namespace backend::ludmire
