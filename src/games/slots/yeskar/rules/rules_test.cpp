/*
 * Checks the spin record's wire format and the deck's rules without starting the game.
 */
#include <gtest/gtest.h>

#include <algorithm>

#include "framework/game/core/command_type.h"
#include "games/slots/yeskar/rules/deck.h"

namespace yeskar {
namespace {

// Compares the whole content, so a field that is moved, added or resized in the record fails here.
TEST(YeskarRecords, ASpinHasItsFieldsInWireOrder) {
  auto command = commandOf(10, 0, pX44_SpinAck{1, 60, 1, {11}, {0, 9}, {4}, {}, {{12, 60, {14}}}});
  const std::vector<uint8_t> bytes{0, 0, 0, 0, 1,  0, 0, 0, 60, 0, 0, 0, 1, 0, 0,  0, 1, 0, 11,
                                   0, 0, 0, 2, 0,  0, 0, 0, 0,  9, 0, 0, 0, 1, 0,  4, 0, 0, 0,
                                   0, 0, 1, 0, 12, 0, 0, 0, 60, 0, 0, 0, 1, 0, 14, 0, 0, 0};
  EXPECT_TRUE(std::ranges::equal(command.contentData(), bytes));
}

TEST(YeskarDeck, ALineIsTheSameFromBothEnds) {
  const auto wins = winsOf({{3, 10, {0, 4, 8}}, {12, 20, {12, 10, 8}}, {5, 0, {0}}, {18, 5, {0}}});
  ASSERT_EQ(wins.size(), 2u) << "a line that wins nothing, and one that the game does not have";
  EXPECT_EQ(wins[0].m_iLineID, 4);
  EXPECT_EQ(wins[1].m_iLineID, 4);
  EXPECT_FALSE(isFromRight(wins[0]));
  EXPECT_TRUE(isFromRight(wins[1]));
}

TEST(YeskarDeck, ExactlyTwoScattersOnTheFirstFourReelsAwaitAnother) {
  slot::Face face(slot::kCells);
  // The scatters add up from step to step. Entry 14 is on the last reel and doesn't count, 1 is
  // the first that does, 7 makes two, and 9 makes one too many.
  const int places[] = {14, 1, 7, 9};
  const bool awaits[] = {false, false, true, false};
  for (int i = 0; i < 4; ++i) {
    face[size_t(places[i])] = Yeskar_Protocol::SYMBOL_SCATTER;
    EXPECT_EQ(awaitsScatter(face), awaits[i]) << i;
  }
}

}  // namespace
}  // namespace yeskar
