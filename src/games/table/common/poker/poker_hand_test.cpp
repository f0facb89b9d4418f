/*
 * Checks hands written as short words, such as "As Td", against their expected power and layout,
 * and then the order between hands. Helpers turn the words into card numbers and back, so a case
 * reads like the cards on a table. Dealt cards are mostly out of order, which makes the layout
 * part of what is tested.
 */
#include "games/table/common/poker/poker_hand.h"

#include <gtest/gtest.h>

#include <sstream>
#include <string>
#include <vector>

namespace table {
namespace {

// A letter's position is its value: T is number 9, d is suit 3, so "Td" is 3 * 13 + 9 = 48.
constexpr std::string_view kNumbers = "A23456789TJQK", kSuitLetters = "shcd";

std::vector<int> cards(const std::string& words) {  // "As Td"
  std::vector<int> all;
  std::istringstream in(words);
  for (std::string card; in >> card;)
    all.push_back(int(kSuitLetters.find(card[1]) * kCardNumbers + kNumbers.find(card[0])));
  return all;
}

std::string written(const PokerHand& hand) {
  std::string words;
  for (const int card : hand.held()) {
    words += words.empty() ? "" : " ";
    words += {kNumbers[size_t(cardNumber(card))], kSuitLetters[size_t(cardSuit(card))]};
  }
  return words;
}

PokerHand hand(const std::string& words) { return pokerHand(cards(words)); }

// Hundreds are the type, the rest the strength: 603 is a full house of fours, whose power is 3.
// For straights the rest is the row's index, so 800 is the lowest straight flush. Hands of one to
// four cards are among the cases, and four hearts count only as a high card.
TEST(PokerHand, KnowsTypePowerAndOrder) {
  const struct {
    std::string dealt;
    int power;
    std::string laid;
  } cases[] = {{"3c 5d Ah 2s 4c", 408, "Ah 2s 3c 4c 5d"},
               {"Ts As Qs Ks Js", 809, "As Ks Qs Js Ts"},
               {"2h 6h 3h 5h 4h", 800, "6h 5h 4h 3h 2h"},
               {"2h Ah 9h 4h Jh", 513, "Ah Jh 9h 4h 2h"},
               {"2d 2s 2c 2h", 701, "2s 2h 2c 2d"},
               {"5d Kc 5s Kh", 212, "Kh Kc 5s 5d"},
               {"2h 4h 9h Jh", 10, "Jh 9h 4h 2h"},
               {"Ac As Ah", 313, "As Ah Ac"},
               {"7d Qd Qs", 111, "Qs Qd 7d"},
               {"Ad Ah", 113, "Ah Ad"},
               {"9c", 8, "9c"},
               {"Kd 4c Ks 4s 4h", 603, "4s 4h 4c Ks Kd"},
               {"8c 3d 8s 2h 3s", 207, "8s 8c 3s 3d 2h"},
               {"9c Ad 9s 9h Td", 308, "9s 9h 9c Ad Td"},
               {"Qc Kd As 2h 3s", 13, "As Kd Qc 3s 2h"}};
  for (const auto& [dealt, power, laid] : cases) {
    EXPECT_EQ(hand(dealt).power, power) << dealt;
    EXPECT_EQ(hand(dealt).type, power / 100) << dealt;
    EXPECT_EQ(written(hand(dealt)), laid);
  }
  // An empty string yields no cards at all.
  EXPECT_THROW(hand(""), std::invalid_argument);
}

TEST(PokerHand, TheNextCardDecidesAndTheSuitNever) {
  // Each hand beats the one after it. Neighbours differ by type, by straight, or by a later card:
  // kings and fives beat kings and fours even when the latter hold an ace, as the second pair
  // counts before the odd card.
  const std::string fallingHands[] = {"As Kd Qs Jd Ts", "As 2d 3s 4d 5s", "Ks Qd Js Td 9s", "Ks Kd 5s 5d 3s",
                                      "Kh Kc 5h 5c 2s", "Kh Kc 4h 4c As", "7s 7d Js 4d 3s", "7h 7c Th 9c 2s"};
  for (size_t i = 1; i < std::size(fallingHands); ++i)
    EXPECT_GT(compareHands(hand(fallingHands[i - 1]), hand(fallingHands[i])), 0) << fallingHands[i];
  EXPECT_EQ(compareHands(hand("Ks Qd Js Td 9s"), hand("Kd Qs Jd Ts 9d")), 0);
  EXPECT_EQ(compareHands(hand("7h 7c Jh"), hand("7s 7d Js 4d 3s")), 0) << "three cards count";
  // The jack decides at the third place, before the longer hand's extra cards could matter.
  EXPECT_GT(compareHands(hand("7h 7c Jh"), hand("7s 7d Ts 9d 2s")), 0);
}

}  // namespace
}  // namespace table
