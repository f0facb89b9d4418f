/*
 * Checks the rules for guests and records without any reels on screen. The first test walks the
 * numbers at which guests get wet, the second the way from cells to wins and entries, and the
 * third the bytes of a free spin's answer.
 */
#include <gtest/gtest.h>

#include "framework/game/core/command_type.h"
#include "games/slots/wellibar/rules/records.h"

namespace wellibar {
namespace {

using enum WL_Protocol::SymbolNum;

TEST(WellibarGuests, GetWetOneAfterTheOther) {
  // Each guest's threshold is met exactly at 1, 3 and 6; the row with 5 shows that one too few
  // leaves the goddess dry.
  const struct {
    int collected;
    uint8_t girl, boy, goddess;
  } cases[] = {{0, Girl, Boy, GodOfGirl},
               {1, Woman_wet, Boy, GodOfGirl},
               {3, Woman_wet, Man_wet, GodOfGirl},
               {5, Woman_wet, Man_wet, GodOfGirl},
               {6, Woman_wet, Man_wet, GodofGirl_wet}};
  for (const auto& each : cases) {
    EXPECT_EQ(withCollected(Girl, each.collected), each.girl) << each.collected;
    EXPECT_EQ(withCollected(Boy, each.collected), each.boy) << each.collected;
    EXPECT_EQ(withCollected(GodOfGirl, each.collected), each.goddess) << each.collected;
    EXPECT_EQ(withCollected(Camera, each.collected), Camera);
  }
}

TEST(WellibarRecords, CellsAreSentFromTheBottomRow) {
  std::vector<uint8_t> space(20, slot::kNoCell);
  space[5] = space[1] = Boy;
  const std::vector<uint8_t> beside{slot::kNoCell, Boy};
  // With five reels, cell 5 is the first reel's second row from the bottom, so the first line
  // counts; the second has only cell 1, on the second reel.
  const auto wins = winsOf({{space, 5, 3, 1, 40}, {beside, 5, 3, 1, 40}, {}});
  ASSERT_EQ(wins.size(), 1u) << "one does not begin on the first reel, and one has no cells";
  EXPECT_EQ(wins[0].m_vec_ucLinePosition, (std::vector<uint8_t>{1, 5}));
  std::vector<int32_t> byCell(6);
  byCell[5] = 70;
  EXPECT_EQ(byEntry(byCell)[2], 70) << "the first reel's third row from the top";
}

TEST(WellibarRecords, AFreeSpinsAnswerHasItsFieldsInWireOrder) {
  // The free game's numbers run from 1 to 9, so two fields swapped there would change the bytes.
  const auto command = commandOf(110, 0, 7, WL_FreeSpinAck{300, {9}, 1, {1, 2, {3}, {4}, 5, 6, 7, 8, 9, {}}});
  const std::vector<uint8_t> bytes{0, 0, 0, 0, 7, 0, 0, 0, 44, 1, 0, 0, 1, 0, 9, 1, 1, 0, 0, 0, 2, 0, 0, 0, 1, 0, 3, 0,
                                   0, 0, 1, 0, 4, 0, 0, 0, 5,  0, 0, 0, 6, 7, 0, 0, 0, 8, 0, 0, 0, 9, 0, 0, 0, 0, 0};
  EXPECT_TRUE(std::ranges::equal(command.contentData(), bytes));
}

}  // namespace
}  // namespace wellibar
