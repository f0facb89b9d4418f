/*
 * Checks the rules from judging rows up to the bytes of a record, with cards written as words such
 * as "As Td". The helpers turn words into card numbers, choose cards of a hand by name and show a
 * serialized record as hex. Most tests use fixed hands whose outcome can be worked out on paper;
 * the one for suggestions deals shuffled packs and checks properties instead of exact rows.
 */
#include <gtest/gtest.h>

#include <numeric>
#include <random>
#include <sstream>

#include "games/table/chinese_poker/rules/arrangement.h"

namespace chinese_poker {
namespace {

using P = ChinesePokerProtocol;

// The place in kSuits times 13 plus the place in kNumbers: "Td" is 3 * 13 + 9 = 48. Words have to
// be spelled exactly, since an unknown letter is not reported.
Cards cards(const std::string& words) {  // "As Td"
  constexpr std::string_view kNumbers = "A23456789TJQK", kSuits = "shcd";
  Cards all;
  std::istringstream in(words);
  for (std::string card; in >> card;)
    all.push_back(int(kSuits.find(card[1]) * table::kCardNumbers + kNumbers.find(card[0])));
  return all;
}

const std::string kHand = "2s 3d 4h 6c 7s 7d 9h 9c Ts Jd Qh Kc Ks",
                  kDragon13 = "As 2d 3h 4c 5s 6d 7h 8c 9s Td Jh Qc Ks";

// Sets the mark on all thirteen cards, so a new call replaces the former choice instead of adding
// to it. A hand must have been dealt.
void choose(Arrangement& hand, const std::string& words) {
  for (size_t i = 0; i < kHandSize; ++i) hand.choose(i, std::ranges::count(cards(words), hand.hand()[i].card) > 0);
}

std::string bytesOf(const auto& record) {
  Va2::Serialization::Stream stream(200);
  Va2::Serialization::Serializer::Serialize(stream, record);
  std::string hex;
  for (size_t i = 0; i < stream.position; ++i)
    for (const int digit : {stream.data()[i] / 16, stream.data()[i] % 16}) hex += "0123456789ABCDEF"[digit];
  return hex;
}

TEST(Rows, NoneMayBeBetterThanTheOneBehindIt) {
  const auto faults = [](const std::string& back, const std::string& middle, const std::string& front) {
    const OrderFaults found = orderFaults(check({cards(back), cards(middle), cards(front)}));
    return std::string(found.backMiddle ? "bm " : "") + (found.middleFront ? "mf " : "") +
           (found.backFront ? "bf" : "");
  };
  const std::string flush = "2h 4h 9h Jh Kh";
  // The kings in front beat the fives in the middle, while the flush at the back beats both.
  EXPECT_EQ(faults(flush, "5s 5d 2c 3c 8d", "Ks Kd 4c"), "mf ");
  EXPECT_EQ(faults(flush, "7s 7d Js 4d 3s", "7h 7c Jd"), "") << "three cards count, and equal ones are in order";
  EXPECT_EQ(faults(flush, "7s 7d Ts 9d 2s", "7h 7c Jd"), "mf ");
  // Twos at the back lose to the straight and to the three kings, but the straight is in order
  // before the kings, so "mf" is missing.
  EXPECT_EQ(faults("2s 2d 3c 4c 9d", "As 2c 3d 4h 5s", "Ks Kd Kc"), "bm bf");
  EXPECT_EQ(faults("2s 2d 3c 4c", "As 2c 3d 4h 5s", "Ks Kd Kc"), "") << "a row that is not full can't fail";
  EXPECT_EQ(check(dragonRows(cards(kDragon13)))[Front].type, kDragon);
}

TEST(Offers, AreTheBestFirstAndEachOnce) {
  const auto offers = [](const std::string& hand) { return combinationsIn(sortedForDisplay(cards(hand))); };
  const Offers royal = offers("Ts Js Qs Ks As 2d 3h 4c 6d 7h 8c 2h 3c");
  // The run from the ace and the window over the spades both find these five cards; they may be
  // listed only once, and not as a flush.
  EXPECT_EQ(royal[StraightFlush], (std::vector<Cards>{cards("As Ks Qs Js Ts")}));
  EXPECT_TRUE(royal[Flush].empty());
  const Offers aces = offers("As Ah Ac Ad 2s 3d 9h");
  EXPECT_EQ(aces[Pair], (std::vector<Cards>{cards("As Ah")}));
  // Four aces make one three and one four, each from the highest suits, not one for every choice
  // of cards.
  EXPECT_EQ(aces[ThreeOfKind].size() + aces[FourOfKind].size(), 2u);
  const Offers sevens = offers("7s 7h 7d Kc Kd");
  EXPECT_EQ(sevens[Pair], (std::vector<Cards>{cards("Kc Kd"), cards("7s 7h")}));
  EXPECT_EQ(sevens[FullHouse], (std::vector<Cards>{cards("7s 7h 7d Kc Kd")}));
  EXPECT_EQ(offers("2h 3h 5h 8h 9h Jh Kh")[Flush].size(), 3u);
  // The ace counts low here; without a king, queen, jack and ten there is no second straight.
  EXPECT_EQ(offers("As 2d 3h 4c 5s")[Straight].size(), 1u);
}

TEST(ArrangementTest, TheLastCardsFollowAndAChangeByHandIsThePlayers) {
  Arrangement hand;
  hand.deal(cards(kHand), {rowsFrom(cards("Kc Ks 9h 9c 2s 7s 7d 3d 4h 6c Qh Jd Ts"))});
  choose(hand, "7s 7d 3d 4h 6c 2s");
  EXPECT_FALSE(hand.canPutIn(Middle)) << "six are too many";
  choose(hand, "7s 7d 3d 4h 6c");
  hand.putIn(Middle);
  choose(hand, "Kc Ks 9h 9c 2s");
  // Ten cards are placed now, and the three that remain just fill the front.
  hand.putIn(Back);
  EXPECT_TRUE(hand.isComplete());
  EXPECT_EQ(hand.finish().by, P::PLAYER);

  hand.take(0);
  EXPECT_EQ(hand.by(), P::AUTO_1);
  EXPECT_EQ(hand.places(Middle)[4], cards("3d")[0]) << "the last that counts";
  hand.touch({Front, 0});
  hand.touch({Front, 1});
  EXPECT_EQ(hand.by(), P::AUTO_1) << "within a row nothing changes";
  // This touch is in another row than the singled card, so two cards change places and the work is
  // no longer the suggestion's.
  hand.touch({Back, 4});
  EXPECT_EQ(hand.by(), P::PLAYER);
  EXPECT_EQ(hand.places(Back)[4], cards("Qh")[0]);

  // The hand has three pairs: kings, nines and sevens. Two chosen cards after three presses show
  // that a press replaces the choice of the one before.
  for (int press = 0; press < 3; ++press) hand.clearAll(), hand.chooseNext(Pair);
  EXPECT_EQ(hand.chosen(), 2);
}

TEST(ArrangementTest, WhatIsSentIsAlwaysSound) {
  Arrangement hand;
  hand.deal(cards(kHand), {});
  // No suggestions were handed in with the deal, so finish() has to come up with sound rows by
  // itself.
  EXPECT_FALSE(orderFaults(check(hand.finish().rows)).any()) << "nothing was laid, and nothing suggested";
  EXPECT_EQ(hand.by(), P::AUTO_1);

  hand.deal(cards(kHand), {});
  // Ten high goes to the back and two pairs to the middle; queen and two kings are left for the
  // front and beat the back as well.
  choose(hand, "2s 3d 4h 6c Ts");
  hand.putIn(Back);
  choose(hand, "7s 7d 9h 9c Jd");
  hand.putIn(Middle);
  const Arrangement::Result mended = hand.finish();
  EXPECT_TRUE(mended.wasMended) << "the middle was better than the back";
  EXPECT_FALSE(orderFaults(check(mended.rows)).any());
  // Mending may move cards but neither lose nor double one.
  EXPECT_TRUE(std::ranges::is_permutation(allOf(mended.rows), cards(kHand)));

  hand.deal(cards(kDragon13), {});
  EXPECT_TRUE(hand.isComplete());
  const Arrangement::Result dragon = hand.finish();
  EXPECT_TRUE(dragon.isDragon && !dragon.wasMended);
  // Dragon cards count from the ace up, though dragonRows() lays them from the king down.
  EXPECT_EQ(dragon.rows[Front], cards("As 2d 3h"));
}

TEST(Suggestions, AreSoundAndDifferent) {
  // A fixed seed repeats the same deals in each run with the same library, so a failure can be
  // reproduced.
  std::mt19937 chance(7);
  Cards pack(table::kPack);
  std::iota(pack.begin(), pack.end(), 0);
  for (int deal = 0; deal < 60; ++deal) {
    std::ranges::shuffle(pack, chance);
    const Cards dealt(pack.begin(), pack.begin() + kHandSize);
    std::vector<RowHands> before;
    const auto suggestions = suggestionsFor(dealt);
    for (const Suggestion& suggestion : suggestions) {
      const RowHands hands = check(suggestion.rows);
      EXPECT_TRUE(isFull(suggestion.rows) && !orderFaults(hands).any());
      EXPECT_TRUE(std::ranges::is_permutation(allOf(suggestion.rows), dealt));
      // Each later suggestion needs a better kind than every earlier one in at least one row.
      for (const RowHands& better : before)
        EXPECT_TRUE(hands[Back].type > better[Back].type || hands[Middle].type > better[Middle].type ||
                    hands[Front].type > better[Front].type)
            << "it only gives something up";
      before.push_back(hands);
    }
  }
}

TEST(Records, HaveTheirBytes) {
  // The style 19 is 13000000, the lowest byte first; then come the counts of front, middle and
  // back in two bytes each, 0, 0 and 1, and the king of diamonds as 33 03 0C.
  EXPECT_EQ(bytesOf(handOf({cards("Kd"), {}, {}}, P::CARD_TYPE_DRAGON)), "1300000000000000010033030C");
  // Four bytes of style, three counts of two and thirteen cards of three make 49; each byte is two
  // hex digits.
  EXPECT_EQ(bytesOf(handOf(dragonRows(cards(kDragon13)))).size(), 2 * 49u);
}

}  // namespace
}  // namespace chinese_poker
