#include <gtest/gtest.h>

#include "games/slots/common/rules/bets.h"
#include "games/slots/common/rules/line_slot_server.h"

namespace {

TEST(SlotBets, BeginAtAHundredOrWhereThePlayerLeft) {
  const std::vector<int32_t> levels{1, 2, 5, 10};
  EXPECT_EQ(slot::defaultBet(levels, 15, 11), 5);
  EXPECT_EQ(slot::defaultBet(levels, 15, 12), 10);
  EXPECT_EQ(slot::defaultBet(levels, 10, 12), 10);
  EXPECT_EQ(slot::defaultBet(levels, 15, 12, 2), 2);
  EXPECT_EQ(slot::defaultBet(levels, 15, 0, 3), 5);
  EXPECT_EQ(slot::defaultBet(levels, 200, 0), 1);
  EXPECT_EQ(slot::defaultBet({}, 15, 0), 0);
}

TEST(SlotBets, GateIsOpenFromTheMinimumToBelowTheMaximum) {
  EXPECT_EQ(slot::gateOf(9, 10, 100), slot::Gate::Below);
  EXPECT_EQ(slot::gateOf(10, 10, 100), slot::Gate::Open);
  EXPECT_EQ(slot::gateOf(100, 10, 100), slot::Gate::Above);
  EXPECT_EQ(slot::gateOf(100, 10, 0), slot::Gate::Open);
}

TEST(SlotBets, ATierBeginsAtItsThreshold) {
  const std::vector<float> banners{10, 20, 30, 50};
  EXPECT_EQ(slot::tierOf(9.9f, banners), -1);
  EXPECT_EQ(slot::tierOf(10, banners), 0);
  EXPECT_EQ(slot::tierOf(49.9f, banners), 2);
  EXPECT_EQ(slot::tierOf(50, banners), 3);
}

TEST(SlotFace, IsTheServersReelByReel) {
  const std::vector<uint8_t> sent{0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14};
  const slot::Face face{10, 5, 0, 11, 6, 1, 12, 7, 2, 13, 8, 3, 14, 9, 4};
  EXPECT_EQ(slot::ChangeReelMatrix(sent), face);
  EXPECT_EQ(slot::inServerOrder(face), sent);
  EXPECT_EQ(slot::ChangeReel(slot::kNoCell), -1);
  EXPECT_ANY_THROW(slot::ChangeReelMatrix({1, 2, 3}));
}

TEST(SlotRecords, AWinHasItsFieldsInWireOrder) {
  const auto command = commandOf(10, Slot_LineInfo{7, {5, 255}, 1, 2, 3, 4, 258});
  const std::vector<uint8_t> bytes{7, 2, 0, 5, 255, 1, 0, 0, 0, 2, 0, 0, 0, 3, 0, 0, 0, 4, 0, 0, 0, 2, 1, 0, 0};
  EXPECT_TRUE(std::ranges::equal(command.contentData(), bytes));
}

}  // namespace
