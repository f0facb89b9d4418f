/*
 * Checks the byte layout of a fever spin's answer, the order in which bombs visit the cells, and
 * where rabbit, heroine and number stand in each round. Cells are numbered down one reel and then
 * down the next, three to a reel, so cell 9 heads the fourth.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <set>

#include "framework/game/core/command_type.h"
#include "games/slots/pelmora/rules/garden.h"

namespace pelmora {
namespace {

TEST(PelmoraRecords, AFeverRoundHasItsFieldsInWireOrderAndWidth) {
  auto command =
      commandOf(102, int16_t(0), Pelmora_FeverSpinAck{2, 3, {0, 11}, 0, 0, 300, 3, 2, {{2, 1, 20, 300, {5}}}});
  // A list goes out as a two-byte count and then its items, low byte first: {0, 11} becomes 2, 0,
  // 0, 11, and the four-byte 300 becomes 44, 1, 0, 0.
  const std::vector<uint8_t> bytes{0, 0, 2, 3, 2, 0, 0, 11, 0, 0, 0,  0, 0, 44, 1,  0, 0, 3, 2, 0, 0, 0,
                                   1, 0, 2, 0, 0, 0, 1, 0,  0, 0, 20, 0, 0, 0,  44, 1, 0, 0, 1, 0, 5};
  EXPECT_TRUE(std::ranges::equal(command.contentData(), bytes));
}

TEST(PelmoraGarden, BombsReachEachCellOnceAndBeginAtTheTop) {
  const auto order = bombOrder();
  EXPECT_EQ(std::set<int>(order.begin(), order.end()).size(), order.size());
  EXPECT_EQ(order[0], 9) << "the fourth reel's top cell";
  EXPECT_EQ(order[4], 2) << "the first reel's bottom cell";
}

// Rabbit and heroine cross the reels, and the number is where the rabbit was.
TEST(PelmoraGarden, EachRoundHasItsWilds) {
  constexpr int no = kNowhere;
  const struct {
    int round, rabbit, heroine, number;
  } cases[] = {{0, no, no, no}, {1, 14, no, no}, {2, 11, no, 14}, {3, 8, 1, 11},  {4, 5, 4, 8},
               {5, 2, 7, 5},    {6, no, 10, no}, {7, no, 13, no}, {8, no, no, no}};
  // A step of three cells is one reel: the rabbit goes left from 14 to 2 in rounds 1 to 5, the
  // heroine right from 1 to 13 in rounds 3 to 7.
  for (const auto& each : cases) {
    EXPECT_EQ(rabbitCell(each.round, 0), each.rabbit) << each.round;
    EXPECT_EQ(heroineCell(each.round, 0), each.heroine) << each.round;
    EXPECT_EQ(numberCell(each.round, 0), each.number) << each.round;
  }
}

}  // namespace
}  // namespace pelmora
