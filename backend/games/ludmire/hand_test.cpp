#include "hand.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace backend::ludmire {
namespace {

// "KH": the king of hearts; "*" is the joker.
Bytes cards(const std::string& words) {
  constexpr std::string_view kNumbers = "  23456789TJQKA", kColors = " CDHS";
  Bytes hand;
  for (size_t i = 0; i < words.size(); i += 3)
    hand.push_back(words[i] == '*' ? kJokerCard : card(int(kNumbers.find(words[i])), int(kColors.find(words[i + 1]))));
  return hand;
}

TEST(LudmireHand, ItsTypeAndWhatIsHeld) {
  const struct {
    const char* hand;
    CARD_TYPE type;
    Bytes holds;
  } kCases[] = {{"2C 4D 6H 9S JC", CT_NONE, {0, 0, 0, 0, 1}},
                {"6C 6D 3H 9S JC", CT_NONE, {1, 1, 0, 0, 0}},  // sixes are too low
                {"7C 2D 7H 9S JC", CT_HIGHPAIR, {1, 0, 1, 0, 0}},
                {"** 2D 4H 6S JC", CT_HIGHPAIR, {1, 0, 0, 0, 1}},
                {"5C 5D 9H 9S JC", CT_TWOPAIRS, {1, 1, 1, 1, 0}},
                {"** 5D 5H 9S JC", CT_3OFAKIND, {1, 1, 1, 0, 0}},
                {"AC 2D 3H 4S 5C", CT_STRAIGHT, {1, 1, 1, 1, 1}},
                {"** QD KH AS TC", CT_STRAIGHT, {1, 1, 1, 1, 1}},
                {"QC KD AH 2S 3C", CT_NONE, {}},  // not round the corner
                {"2H 5H 9H JH KH", CT_FLUSH, {1, 1, 1, 1, 1}},
                {"** 5D 5H 9S 9C", CT_FULLHOUSE, {1, 1, 1, 1, 1}},
                {"KC KD KH KS 9C", CT_4OFAKIND, {1, 1, 1, 1, 0}},
                {"5S 6S ** 8S 9S", CT_STRAIGHTFLUSH, {1, 1, 1, 1, 1}},
                {"KC KD KH KS **", CT_5OFAKIND, {1, 1, 1, 1, 1}},
                {"TH JH QH KH AH", CT_ROYALFLUSH, {1, 1, 1, 1, 1}},
                {"** ** ** ** **", CT_5BARS, {1, 1, 1, 1, 1}},
                {"2H 5H 9H JH KC", CT_NONE, {1, 1, 1, 1, 0}}};
  for (const auto& [hand, type, holds] : kCases) {
    EXPECT_EQ(typeOf(cards(hand)), type) << hand;
    if (!holds.empty()) EXPECT_EQ(suggestedHolds(cards(hand)), holds) << hand;
  }
}

TEST(LudmireHand, AnyTypeCanBeDealtAndNoCardComesTwice) {
  Chance chance(3);
  for (int type = CT_NONE; type <= CT_5BARS; ++type) EXPECT_EQ(typeOf(handOf(chance, CARD_TYPE(type))), type);
  for (int i = 0; i < 200; ++i) {
    const Bytes hand = handOf(chance, CT_NONE);
    Bytes all = drawn(chance, hand, {1, 0, 0, 1, 0});
    EXPECT_EQ(all[0], hand[0]);
    EXPECT_EQ(all[3], hand[3]);
    std::ranges::sort(all);
    EXPECT_TRUE(std::ranges::adjacent_find(all) == all.end());
  }
}

}  // namespace
}  // namespace backend::ludmire
