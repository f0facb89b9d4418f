/*
 * Finds the best ways to lay thirteen cards in three rows, and names the title of an arrangement.
 * suggestionsFor() rates each set of five and of three cards once, as a bit mask of places in the
 * hand, then joins them into every back, middle and front that is in order. It keeps the worthiest
 * split for each combination of kinds and picks from those, so that the suggestions differ in kind
 * and not just in side cards.
 */
#include "games/table/chinese_poker/rules/suggestions.h"

#include <bit>
#include <map>

namespace chinese_poker {
namespace {

using Odds = std::array<double, 10>;

// How many of 100 rows in that place are of a weaker kind, as good players lay them; then all.
constexpr std::array<Odds, kRows> kWeaker{{{0, 0, 3, 16, 19, 40, 72, 95, 98, 100},
                                           {0, 2, 53, 71, 82, 94, 99, 99.9, 99.9, 100},
                                           {0, 22, 99, 99, 100, 100, 100, 100, 100, 100}}};
// What a row of that kind wins there.
constexpr std::array<Odds, kRows> kPays{
    {{1, 1, 1, 1, 1, 1, 1, 4, 5, 5}, {1, 1, 1, 1, 1, 1, 2, 8, 10, 10}, {1, 2, 2, 3}}};

// The share of rows this one beats, times its win plus one. The share lies between the entries of
// its own kind and the next: halfway between 53 and 71 it beats 62 of 100, and with a win of 1 it
// is worth 0.62 * 2 = 1.24. This equals the average result when a loss costs one point, raised by
// a constant one, which doesn't alter the ranking.
double worth(size_t row, const table::PokerHand& hand) {
  const auto type = size_t(hand.type);
  // A straight is told apart by its top card alone, from five to ace, hence ten steps.
  const double steps = hand.type == table::Straight || hand.type == table::StraightFlush ? 10 : 13;
  const double place = (hand.power % 100 + (hand.count > 2 ? hand.powers[2] / 14.0 : 0)) / (steps + 1);
  const double beats = (kWeaker[row][type] + place * (kWeaker[row][type + 1] - kWeaker[row][type])) / 100;
  return beats * (kPays[row][type] + 1);
}

struct Laid {  // some of the cards, as bits of their places
  unsigned places;
  uint64_t strength;  // in the order of compareHands; three cards count in its upper part
  table::HandType type;
  std::array<double, kRows> worth{};
};
constexpr int kBitsOfTwoCards = 8;

// At most five bits may be set in places, the room there is in cards.
Laid laid(const Cards& hand, unsigned places) {
  std::array<int, 5> cards{};
  size_t count = 0;
  for (size_t i = 0; i < hand.size(); ++i)
    if (places >> i & 1) cards[count++] = hand[i];
  const table::PokerHand found = table::pokerHand({cards.data(), count});
  uint64_t strength = uint64_t(found.power);
  // Each card's power takes four bits below the hand's power, so one integer comparison settles
  // the kind first and then card by card.
  for (const int power : found.powers) strength = strength << 4 | uint64_t(power);
  Laid row{places, strength, found.type};
  // Three cards are worth something only in front, and five only in the two rows behind.
  for (size_t i = 0; i < kRows; ++i) row.worth[i] = (count == 3) == (i == Front) ? worth(i, found) : 0;
  return row;
}

Cards picked(const Cards& hand, unsigned places) {
  Cards cards;
  for (size_t i = 0; i < hand.size(); ++i)
    if (places >> i & 1) cards.push_back(hand[i]);
  return cards;
}

}  // namespace

double worthOf(const Rows& rows) {
  const RowHands hands = check(rows);
  double sum = 0;
  for (size_t row = 0; row < kRows; ++row) sum += worth(row, hands[row]);
  return sum;
}

// The first match wins, so the order of the tests is the ranking of the titles. A full house
// counts among the threes, too.
ChinesePokerProtocol::EM_CARD_TYPE styleOf(const Rows& rows) {
  using P = ChinesePokerProtocol;
  const RowHands hands = check(rows);
  if (hands[Back].type == kDragon) return P::CARD_TYPE_DRAGON;
  const auto count = [&](table::HandType type) { return std::ranges::count(hands, type, &table::PokerHand::type); };
  const auto threes = count(table::FullHouse) + count(table::ThreeOfAKind);
  if (const auto found = count(table::StraightFlush))
    return found > 1 ? P::CARD_TYPE_TWO_STRAIGHT_FLUSH : P::CARD_TYPE_STRAIGHT_FLUSH;
  if (const auto found = count(table::FourOfAKind))
    return found > 1 ? P::CARD_TYPE_TWO_FOUR_OF_KIND : P::CARD_TYPE_FOUR_OF_KIND;
  if (threes == kRows) return P::CARD_TYPE_THREE_THREE_OF_KIND;
  if (hands[Front].type == table::ThreeOfAKind) return P::CARD_TYPE_THREE_OF_KIND_HEAD;
  if (count(table::FullHouse) > 1) return P::CARD_TYPE_TWO_FULL_HOUSE;
  if (count(table::Flush) > 1) return P::CARD_TYPE_TWO_FLUSH;
  if (count(table::Straight) > 1) return P::CARD_TYPE_TWO_STRAIGHT;
  if (count(table::FullHouse)) return P::CARD_TYPE_FULL_HOUSE;
  if (count(table::Flush)) return P::CARD_TYPE_FLUSH;
  if (count(table::Straight)) return P::CARD_TYPE_STRAIGHT;
  if (threes) return P::CARD_TYPE_THREE_OF_KIND;
  // Only pairs are left here. Two pairs at the back and in the middle and one in front make five,
  // the last entry of the table; a single pair has no title and passes as high card.
  const auto pairs = 2 * count(table::TwoPairs) + count(table::OnePair);
  constexpr P::EM_CARD_TYPE kByPairs[] = {P::CARD_TYPE_HIGH_CARD,  P::CARD_TYPE_HIGH_CARD, P::CARD_TYPE_TWO_PAIR,
                                          P::CARD_TYPE_THREE_PAIR, P::CARD_TYPE_FOUR_PAIR, P::CARD_TYPE_FIVE_PAIR};
  return kByPairs[pairs];
}

// Throws unless there are thirteen cards. A dragon is returned alone, whatever count says. The
// result may be shorter than count.
std::vector<Suggestion> suggestionsFor(const Cards& hand, size_t count) {
  if (hand.size() != kHandSize) throw std::invalid_argument("a hand has thirteen cards");
  if (isDragon(hand)) return {{dragonRows(hand), ChinesePokerProtocol::CARD_TYPE_DRAGON}};

  constexpr unsigned kAll = (1u << kHandSize) - 1;
  std::vector<Laid> fives, threes;
  std::vector<const Laid*> byPlaces(kAll + 1);
  for (unsigned places = 0; places <= kAll; ++places) {
    if (std::popcount(places) == 5) fives.push_back(laid(hand, places));
    if (std::popcount(places) == 3) threes.push_back(laid(hand, places));
  }
  std::ranges::sort(fives, std::greater(), &Laid::strength);
  // The pointers are taken only after sorting, which moves the elements; fives must not change
  // from here on.
  for (const Laid& five : fives) byPlaces[five.places] = &five;
  std::ranges::sort(threes, std::greater(), [](const Laid& three) { return three.worth[Front]; });

  struct Found {
    double worth;
    const Laid *back, *middle, *front;
    std::array<int, kRows> kinds() const { return {back->type, middle->type, front->type}; }
    bool isNowhereBetterThan(const Found& other) const {
      return back->type <= other.back->type && middle->type <= other.middle->type && front->type <= other.front->type;
    }
  };
  std::map<std::array<int, kRows>, Found> best;  // of each kinds of rows
  for (const Laid& back : fives) {
    for (const Laid& front : threes) {
      if (front.places & back.places) continue;
      // The middle is what the other two rows leave: always five cards, so the entry is never
      // null. With 1287 backs and 56 fronts for each, 72072 splits are tried.
      const Laid* middle = byPlaces[kAll & ~front.places & ~back.places];
      // Equal rows pass. Against the front the middle's last two cards, eight bits, are shifted
      // away, because the front has only three to compare.
      if (middle->strength > back.strength || middle->strength >> kBitsOfTwoCards < front.strength >> kBitsOfTwoCards)
        continue;
      const Found found{back.worth[Back] + middle->worth[Middle] + front.worth[Front], &back, middle, &front};
      // Only a strictly higher worth replaces an entry, so among equals the first found stays, the
      // one with the stronger back.
      if (const auto [known, isNew] = best.try_emplace(found.kinds(), found);
          !isNew && known->second.worth < found.worth)
        known->second = found;
    }
  }

  std::vector<Found> chosen;
  while (chosen.size() < count) {
    const auto next = std::ranges::max_element(best, {}, [](const auto& entry) { return entry.second.worth; });
    if (next == best.end()) break;
    chosen.push_back(next->second);
    // This removes the chosen entry itself as well, so the loop ends. After flush, two pairs, pair
    // it drops flush, pair, pair but keeps full house, pair, pair, which gains at the back.
    std::erase_if(best, [&](const auto& entry) { return entry.second.isNowhereBetterThan(chosen.back()); });
  }

  std::vector<Suggestion> suggestions;
  for (const Found& found : chosen) {
    Rows rows{picked(hand, found.back->places), picked(hand, found.middle->places), picked(hand, found.front->places)};
    // The title is taken before the rows are moved from on the next line.
    const auto style = styleOf(rows);
    suggestions.push_back({std::move(rows), style});
  }
  return suggestions;
}

}  // namespace chinese_poker
