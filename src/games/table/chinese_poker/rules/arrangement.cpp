/*
 * Keeps the state of thirteen cards between hand and rows. m_hand lists all of them throughout,
 * with flags for held and chosen, while m_rows has a card number or kEmpty for each place, so a
 * move has to update both. Changes by hand end in changed(), which renews the offers and marks the
 * player as the author; lay() sets whole arrangements and leaves the author to its caller. deal()
 * begins a hand and finish() closes it.
 */
#include "games/table/chinese_poker/rules/arrangement.h"

namespace chinese_poker {

using P = ChinesePokerProtocol;

void Arrangement::deal(const Cards& cards, std::vector<Rows> suggestions) {
  // Thrown before anything is changed, so the previous hand stays whole.
  if (cards.size() != kHandSize) throw std::invalid_argument("a hand has thirteen cards");
  m_suggestions = std::move(suggestions);
  m_hand.clear();
  for (const int card : sortedForDisplay(cards)) m_hand.push_back({card});
  for (size_t row = 0; row < kRows; ++row) m_rows[row].assign(kRowSizes[row], kEmpty);
  m_singled.reset();
  m_isDragon = chinese_poker::isDragon(cards);
  // lay() clears the flags in m_hand, so the hand must be filled by now.
  if (m_isDragon) lay(dragonRows(cards));
  m_by = m_isDragon ? P::AUTO_1 : P::PLAYER;
  m_offers = combinationsIn(inHand());
}

void Arrangement::changed() {
  m_by = P::PLAYER;
  // Has to run after the cards have moved, as the offers are built from what is still held.
  m_offers = combinationsIn(inHand());
}

// --- what is where

Rows Arrangement::rows() const {
  // A copy without the gaps, so an index in it needn't be the index of the place.
  Rows rows = m_rows;
  for (Cards& row : rows) std::erase(row, kEmpty);
  return rows;
}

int Arrangement::countIn(int row) const {
  return int(std::ranges::count_if(m_rows[size_t(row)], [](int card) { return card != kEmpty; }));
}

Cards Arrangement::inHand() const {
  Cards cards;
  for (const HandCard& held : m_hand)
    if (held.isInHand) cards.push_back(held.card);
  return cards;
}

int Arrangement::chosen() const {
  return int(std::ranges::count_if(m_hand, [](auto& held) { return held.isInHand && held.isChosen; }));
}

void Arrangement::chooseNone() {
  for (HandCard& held : m_hand) held.isChosen = false;
}

// --- from the hand

void Arrangement::putIn(int row) {
  if (!canPutIn(row)) return;
  auto next = m_hand.begin();
  for (int& place : m_rows[size_t(row)]) {
    if (place != kEmpty) continue;
    // The search goes on from the last card taken, so gaps are filled in the order of the hand.
    // Cards 3 and 9 turn the row 7, empty, empty into 7, 3, 9.
    next = std::find_if(next, m_hand.end(), [](auto& held) { return held.isInHand && held.isChosen; });
    if (next == m_hand.end()) break;
    place = next->card;
    next->isInHand = next->isChosen = false;
  }
  placeTheLast();
  changed();
}

void Arrangement::placeTheLast() {
  const Cards rest = inHand();
  if (rest.empty()) return;
  for (int row = Back; row < kRows; ++row) {
    // There are as many free places as held cards, so this is true only when the other rows are
    // full. With back and middle laid, the last three cards go to the front by themselves.
    if (free(row) != int(rest.size())) continue;
    auto next = rest.begin();
    for (int& place : m_rows[size_t(row)])
      if (place == kEmpty) place = *next++;
    for (HandCard& held : m_hand) held.isInHand = held.isChosen = false;
    return;
  }
}

void Arrangement::chooseNext(Combination kind) {
  const std::vector<Cards>& offers = m_offers[size_t(kind)];
  if (offers.empty()) return;
  // Another kind starts at its first offer. The same kind moves on and wraps: three offers are
  // chosen as 0, 1, 2, 0. The offers may have become fewer meanwhile, hence the remainder, and an
  // empty list has to return before it.
  if (std::exchange(m_lastCombination, kind) != kind) m_nextOffer = 0;
  m_nextOffer %= offers.size();
  const Cards& offer = offers[m_nextOffer++];
  for (HandCard& held : m_hand) held.isChosen = held.isInHand && std::ranges::count(offer, held.card) > 0;
}

// --- from the rows

void Arrangement::takeBack(int& place) {
  // An empty place matches no card, so clearing a row with gaps is fine.
  const auto held = std::ranges::find(m_hand, place, &HandCard::card);
  if (held != m_hand.end()) held->isInHand = true;
  place = kEmpty;
}

void Arrangement::clear(int row) {
  for (int& place : m_rows[size_t(row)]) takeBack(place);
  if (m_singled && m_singled->row == row) m_singled.reset();
  changed();
}

void Arrangement::clearAll() {
  for (int row = Back; row < kRows; ++row) clear(row);
}

void Arrangement::touch(Place place) {
  int& card = m_rows[size_t(place.row)][size_t(place.index)];
  // The first card touched is marked, and touching it again takes the mark off. A card in another
  // row changes places with it; one in the same row changes nothing, and the mark stays.
  if (card == kEmpty) return;
  if (!m_singled) {
    m_singled = place;
  } else if (*m_singled == place) {
    m_singled.reset();
  } else if (m_singled->row != place.row) {
    std::swap(card, m_rows[size_t(m_singled->row)][size_t(m_singled->index)]);
    m_singled.reset();
    changed();
  }
}

void Arrangement::clearSingled() {
  if (!m_singled) return;
  takeBack(m_rows[size_t(m_singled->row)][size_t(m_singled->index)]);
  m_singled.reset();
  changed();
}

void Arrangement::exchangeBackAndMiddle() {
  std::swap(m_rows[Back], m_rows[Middle]);
  // The mark follows its card into the other row.
  if (m_singled && m_singled->row != Front) m_singled->row = m_singled->row == Back ? Middle : Back;
  changed();
}

// --- whole arrangements

// Each row as its hand counts: a pair stands before the others.
static Rows inOrder(const RowHands& hands) {
  Rows rows;
  for (size_t row = 0; row < kRows; ++row) rows[row].assign(hands[row].held().begin(), hands[row].held().end());
  return rows;
}

void Arrangement::lay(const Rows& rows) {
  m_rows = rows;
  // Assumes that the rows hold all thirteen cards, so nothing is left in the hand and there is
  // nothing to offer.
  for (HandCard& held : m_hand) held.isInHand = held.isChosen = false;
  m_singled.reset();
  m_offers = {};
}

void Arrangement::take(size_t suggestion) {
  if (suggestion >= m_suggestions.size()) return;
  lay(inOrder(check(m_suggestions[suggestion])));
  m_by = P::SORT_TYPE(P::AUTO_1 + int(suggestion));
}

Arrangement::Result Arrangement::finish() {
  Result result;
  if (!isComplete()) {
    // Helps if only one row has gaps: a cleared back row gets its five cards again. With two gaps
    // in the back and one in the front it does nothing, and the first suggestion below replaces
    // the whole arrangement.
    placeTheLast();
    result.wasMended = true;
  }
  if (!isComplete() || orderFaults(check(rows())).any()) {
    Cards cards;
    for (const HandCard& held : m_hand) cards.push_back(held.card);
    // A hand may be dealt without suggestions, so one is worked out here from all thirteen cards.
    if (m_suggestions.empty()) m_suggestions.push_back(suggestionsFor(cards, 1)[0].rows);
    take(0);
    result.wasMended = true;
  }
  const RowHands hands = check(rows());
  result.rows = inOrder(hands);
  result.isDragon = hands[Back].type == kDragon;
  result.by = m_by;
  // The rows on show take the same order as the result.
  m_rows = result.rows;
  return result;
}

}  // namespace chinese_poker
