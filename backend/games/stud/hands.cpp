#include "hands.h"

#include <algorithm>

namespace backend::stud {

using ::table::compareHands;
using ::table::PokerHand;

std::vector<int8_t> pack() {
  std::vector<int8_t> cards;
  for (const int suit : {SPADE, HEART, CLUB, DIAMOND})
    for (int rank = kEight; rank <= kAce; ++rank) cards.push_back(int8_t(cardOf(suit, rank)));
  return cards;
}

PokerHand handOf(std::span<const int8_t> cards) {
  static constexpr std::array<std::array<int8_t, 5>, 4> kStraightsFromEight{
      {{10, 9, 8, 7, 0}, {11, 10, 9, 8, 7}, {12, 11, 10, 9, 8}, {0, 12, 11, 10, 9}}};
  std::vector<int> numbered;
  for (const int8_t card : cards)
    numbered.push_back(suitOf(card) * ::table::kCardNumbers + (rankOf(card) == kAce ? 0 : rankOf(card) - 1));
  return ::table::pokerHand(numbered, kStraightsFromEight);
}

Prize prizeOf(const PokerHand& hand) {
  constexpr int kKingsNumber = 12;
  const bool hasKing =
      std::ranges::any_of(hand.held(), [](int card) { return ::table::cardNumber(card) == kKingsNumber; });
  const bool hasAce = std::ranges::any_of(hand.held(), [](int card) { return ::table::cardNumber(card) == 0; });
  return hand.type == ::table::StraightFlush && hasKing && hasAce ? PRIZE_ROYAL_FLUSH : Prize(hand.type);
}

std::vector<Share> shareOut(const Stakes& stakes, const std::vector<PokerHand>& hands, int32_t perMille) {
  const size_t people = stakes.seats.size();
  std::vector<Share> shares(people);
  std::vector<int32_t> levels;
  for (const auto& seat : stakes.seats) levels.push_back(seat.payed);
  std::ranges::sort(levels);
  int32_t below = 0;
  for (const int32_t level : levels) {
    if (level == below) continue;
    int32_t pot = 0;
    std::vector<size_t> best;
    for (size_t seat = 0; seat < people; ++seat) {
      pot += std::clamp(stakes.seats[seat].payed, below, level) - below;
      if (stakes.seats[seat].folded || stakes.seats[seat].payed < level) continue;
      const int order = best.empty() ? 0 : compareHands(hands[seat], hands[best[0]]);
      if (order > 0) best.clear();
      if (order >= 0) best.push_back(seat);
    }
    if (best.empty())  // only who has folded has put in so much: it is for those who have won the last part
      for (size_t seat = 0; seat < people; ++seat)
        if (shares[seat].win > 0) best.push_back(seat);
    for (size_t i = 0; i < best.size(); ++i)
      shares[best[i]].win += pot / int32_t(best.size()) + (i < size_t(pot) % best.size() ? 1 : 0);
    below = level;
  }
  for (size_t seat = 0; seat < people; ++seat)
    shares[seat].drawn = int32_t(int64_t(std::max(shares[seat].win - stakes.seats[seat].payed, 0)) * perMille / 1000);
  return shares;
}

double hopeOf(Chance& chance, const View& view) {
  constexpr int kTries = 120;
  std::vector<int8_t> unseen = pack();
  const auto see = [&unseen](const std::vector<int8_t>& cards) {
    std::erase_if(unseen, [&](int8_t card) { return std::ranges::count(cards, card) > 0; });
  };
  see(view.own);
  for (const auto& cards : view.others) see(cards);
  double won = 0;
  for (int i = 0; i < kTries; ++i) {
    mix(chance, unseen);
    size_t next = 0;
    const auto completed = [&](std::vector<int8_t> cards) {
      while (cards.size() < kRowCards) cards.push_back(unseen[next++]);
      return handOf(cards);
    };
    const PokerHand own = completed(view.own);
    double share = 1;
    for (const auto& cards : view.others) {
      const int order = compareHands(own, completed(cards));
      share = order < 0 ? 0 : order == 0 ? share / 2 : share;
    }
    won += share;
  }
  return won / kTries;
}

}  // namespace backend::stud
