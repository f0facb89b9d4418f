#include "hands.h"

#include <gtest/gtest.h>

namespace backend::stud {
namespace {

Cards cardsOf(std::initializer_list<std::pair<int, int>> suitsAndRanks) {
  Cards cards;
  for (const auto& [suit, rank] : suitsAndRanks) cards.push_back(int8_t(cardOf(suit, rank)));
  return cards;
}

TEST(StudHands, AnAceStandsAtBothEnds) {
  const auto low = handOf(cardsOf({{SPADE, 14}, {HEART, 8}, {CLUB, 9}, {SPADE, 10}, {SPADE, 11}}));
  const auto high = handOf(cardsOf({{SPADE, 14}, {HEART, 13}, {CLUB, 12}, {SPADE, 10}, {SPADE, 11}}));
  EXPECT_EQ(prizeOf(low), PRIZE_STRAIGHT);
  EXPECT_GT(compareHands(high, low), 0);
  EXPECT_EQ(prizeOf(handOf(cardsOf({{CLUB, 14}, {CLUB, 8}, {CLUB, 9}, {CLUB, 10}, {CLUB, 11}}))), PRIZE_STRAIGHT_FLUSH);
  EXPECT_EQ(prizeOf(handOf(cardsOf({{CLUB, 14}, {CLUB, 13}, {CLUB, 12}, {CLUB, 10}, {CLUB, 11}}))), PRIZE_ROYAL_FLUSH);
}

TEST(StudHands, NobodyWinsMoreFromAnotherThanHeHasPutIn) {
  const auto best = handOf(cardsOf({{SPADE, 14}, {HEART, 14}})), second = handOf(cardsOf({{SPADE, 13}, {HEART, 13}})),
             worst = handOf(cardsOf({{SPADE, 8}, {HEART, 9}}));
  Stakes stakes;
  stakes.begin({100, 300, 300, 300});
  for (auto& seat : stakes.seats) seat.payed = std::min(seat.money, 200);
  stakes.seats[3].folded = true;
  const auto wins = [&](const std::vector<::table::PokerHand>& hands) {
    std::vector<int32_t> all;
    for (const Share& share : shareOut(stakes, hands, 100)) all.push_back(share.win);
    return all;
  };
  EXPECT_EQ(wins({best, second, worst, best}), (std::vector{400, 300, 0, 0}));
  EXPECT_EQ(wins({worst, second, second, best}), (std::vector{0, 350, 350, 0}));
  EXPECT_EQ(shareOut(stakes, {best, second, worst, best}, 100)[0].drawn, 30);
}

}  // namespace
}  // namespace backend::stud
