/*
 * Turns the rows of the wire records into plain card numbers and back, judges rows that are laid,
 * and lists the combinations a hand offers. Rows run back, middle, front throughout. check() rates
 * the rows one by one and then looks for a dragon across all three; orderFaults() works on what
 * check() returns. combinationsIn() relies on a hand sorted by sortedForDisplay(), where the last
 * of equal numbers has the highest suit.
 */
#include "games/table/chinese_poker/rules/rows.h"

namespace chinese_poker {

using table::cardNumber;
using table::cardSuit;
using table::kCardNumbers;
using table::PokerHand;

// --- records

namespace {

Cards cardsOf(const std::vector<ChinesePoker_Card>& row) {
  Cards cards;
  for (const ChinesePoker_Card& card : row) cards.push_back(card.m_cCardID);
  return cards;
}

// Suit and number are derived from the card again: 51, the king of diamonds, becomes {51, 3, 12}.
std::vector<ChinesePoker_Card> recordsOf(const Cards& row) {
  std::vector<ChinesePoker_Card> records;
  for (const int card : row) records.push_back({int8_t(card), int8_t(cardSuit(card)), int8_t(cardNumber(card))});
  return records;
}

}  // namespace

Rows rowsOf(const ChinesePoker_PlayerHand& hand) {
  return {cardsOf(hand.m_vecBackHand), cardsOf(hand.m_vecMiddleHand), cardsOf(hand.m_vecFrontHand)};
}

// Only the range is tested, not duplicates or row sizes. A card arrives as a signed byte and may
// be negative, and other functions here use suit and number as indexes.
bool areCards(const Rows& rows) {
  return std::ranges::all_of(allOf(rows), [](int card) { return card >= 0 && card < table::kPack; });
}

ChinesePoker_PlayerHand handOf(const Rows& rows, int32_t style) {
  // The record lists the front first, the reverse of Rows, so the order of these arguments
  // matters.
  return {style, recordsOf(rows[Front]), recordsOf(rows[Middle]), recordsOf(rows[Back])};
}

// There must be at least thirteen cards, as the iterators are not checked; further ones are
// ignored.
Rows rowsFrom(const Cards& cards) {
  return {Cards(cards.begin(), cards.begin() + 5), Cards(cards.begin() + 5, cards.begin() + 10),
          Cards(cards.begin() + 10, cards.begin() + kHandSize)};
}

Cards allOf(const Rows& rows) {
  Cards all;
  for (const Cards& row : rows) all.insert(all.end(), row.begin(), row.end());
  return all;
}

// --- a hand

int displayPower(int card) {
  constexpr std::array<int, table::kSuits> kSuitPower{3, 2, 1, 0};
  // The suit adds 0 to 3, less than the step from one number to the next, so it decides only
  // between cards of the same number.
  return (table::cardPower(card) - 1) * table::kSuits + kSuitPower[size_t(cardSuit(card))];
}

Cards sortedForDisplay(Cards cards) {
  std::ranges::sort(cards, {}, displayPower);
  return cards;
}

bool isDragon(const Cards& cards) {
  uint32_t numbers = 0;
  for (const int card : cards) numbers |= 1u << cardNumber(card);
  // Thirteen cards that set all thirteen bits have each number exactly once.
  return cards.size() == kHandSize && numbers == (1u << kCardNumbers) - 1;
}

Rows dragonRows(Cards cards) {
  std::ranges::sort(cards, std::greater(), cardNumber);
  return rowsFrom(cards);
}

bool isFull(const Rows& rows) {
  for (size_t row = 0; row < kRows; ++row)
    if (rows[row].size() != kRowSizes[row]) return false;
  return true;
}

// Empty rows are skipped and keep the default hand. A dragon overwrites the verdict on all three
// rows at once, so none of them keeps its own kind.
RowHands check(const Rows& rows) {
  RowHands hands;
  for (size_t row = 0; row < kRows; ++row)
    if (!rows[row].empty()) hands[row] = table::pokerHand(rows[row]);
  // King to nine, eight to four, and the rest: whoever lays it out so has a dragon, suited rows or not.
  constexpr int kKingToNine = 7, kEightToFour = 2;
  const auto isStraight = [&](Row row, int which) {
    return hands[row].power == table::Straight * 100 + which || hands[row].power == table::StraightFlush * 100 + which;
  };
  // The front needs no test of its own: with king to nine and eight to four gone, a hand of
  // thirteen different numbers leaves only three, two and ace.
  if (isFull(rows) && isStraight(Back, kKingToNine) && isStraight(Middle, kEightToFour) && isDragon(allOf(rows)))
    for (PokerHand& hand : hands) {
      constexpr int kPower = 2000;
      hand.type = kDragon;
      hand.power = kPower;
      // The cards are put in order from the ace up first, so that the powers computed next match
      // them place by place.
      std::sort(hand.cards.begin(), hand.cards.begin() + hand.count,
                [](int a, int b) { return cardNumber(a) < cardNumber(b); });
      std::transform(hand.cards.begin(), hand.cards.begin() + hand.count, hand.powers.begin(), table::cardPower);
    }
  return hands;
}

// Equal rows are in order, so only a negative comparison is a fault. Back and front are compared
// directly too, as the middle may still be unfilled. The rows of a dragon are exempt.
OrderFaults orderFaults(const RowHands& hands) {
  const auto fails = [&](Row behind, Row before) {
    const bool areFull =
        size_t(hands[behind].count) == kRowSizes[behind] && size_t(hands[before].count) == kRowSizes[before];
    const bool areDragons = hands[behind].type == kDragon && hands[before].type == kDragon;
    return areFull && !areDragons && table::compareHands(hands[behind], hands[before]) < 0;
  };
  return {fails(Back, Middle), fails(Middle, Front), fails(Back, Front)};
}

// --- combinations

Offers combinationsIn(const Cards& hand) {
  Offers offers;
  std::array<Cards, kCardNumbers + 1> byNumber;  // the aces once more at the end
  std::array<Cards, table::kSuits> bySuit;
  for (const int card : hand) {
    byNumber[size_t(cardNumber(card))].push_back(card);
    if (cardNumber(card) == 0) byNumber[kCardNumbers].push_back(card);
    bySuit[size_t(cardSuit(card))].push_back(card);
  }

  for (size_t n = kCardNumbers + 1; n-- > 0;) {
    Cards run;
    // Index 13 holds the aces as high cards and gives ace to ten; index 4 gives five to ace. Below
    // that n - below would wrap around. Each top number yields one run, made of the highest suits.
    for (size_t below = 0; n >= 4 && below < 5 && !byNumber[n - below].empty(); ++below)
      run.push_back(byNumber[n - below].back());
    if (run.size() == 5)
      offers[table::pokerHand(run).type == table::StraightFlush ? StraightFlush : Straight].push_back(run);
    const Cards& alike = byNumber[n];
    // Aces are counted at index 13 only; without n > 0 a pair of them would be offered twice.
    for (const auto& [kind, count] : {std::pair(Pair, 2u), std::pair(ThreeOfKind, 3u), std::pair(FourOfKind, 4u)})
      if (n > 0 && alike.size() >= count) offers[kind].push_back({alike.rbegin(), alike.rbegin() + count});
  }

  const auto joined = [](Cards first, const Cards& second) {
    first.insert(first.end(), second.begin(), second.end());
    return first;
  };
  const std::vector<Cards>& pairs = offers[Pair];
  for (size_t i = 0; i < pairs.size(); ++i)
    for (size_t j = i + 1; j < pairs.size(); ++j) offers[TwoPair].push_back(joined(pairs[i], pairs[j]));
  // Three sevens also appear among the pairs, so a pair of the same number is passed over.
  for (const Cards& three : offers[ThreeOfKind])
    for (const Cards& pair : pairs)
      if (cardNumber(three[0]) != cardNumber(pair[0])) offers[FullHouse].push_back(joined(three, pair));

  const auto isListed = [&](const Cards& flush) {
    return std::ranges::any_of(offers[StraightFlush],
                               [&](const Cards& other) { return std::ranges::is_permutation(other, flush); });
  };
  // Slides a window of five down the suit, highest card first: seven hearts give three flushes,
  // for end = 7, 6 and 5. A suited run that the loop above built from other suits turns up here.
  for (size_t suit = bySuit.size(); suit-- > 0;)
    for (size_t end = bySuit[suit].size(); end >= 5; --end) {
      const Cards flush(bySuit[suit].rend() - long(end), bySuit[suit].rend() - long(end) + 5);
      if (table::pokerHand(flush).type != table::StraightFlush)
        offers[Flush].push_back(flush);
      else if (!isListed(flush))
        offers[StraightFlush].push_back(flush);
    }

  // The sort is stable, so hands that compare as equal stay in the order they were found.
  for (auto& list : offers)
    std::ranges::stable_sort(list, [](const Cards& a, const Cards& b) {
      return table::compareHands(table::pokerHand(a), table::pokerHand(b)) > 0;
    });
  return offers;
}

}  // namespace chinese_poker
