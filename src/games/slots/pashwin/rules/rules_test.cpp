#include <gtest/gtest.h>

#include "framework/game/core/command_type.h"
#include "games/slots/pashwin/rules/records.h"

namespace {

using enum PW_Protocol::SymbolNum;

TEST(PashwinRecords, ASpinAnswerHasItsFieldsInWireOrder) {
  const auto command = commandOf(111, 0, 7, PW_SpinAck{300, {9}, {{{0, 255}, 9, 20, 3, 300}}, 1, {2, 3, 40}});
  const std::vector<uint8_t> bytes{0, 0, 0, 0, 7, 0, 0,  0, 44, 1, 0, 0, 1, 0, 9, 1, 0, 2, 0, 0,  255, 9, 20, 0,
                                   0, 0, 3, 0, 0, 0, 44, 1, 0,  0, 1, 2, 0, 0, 0, 3, 0, 0, 0, 40, 0,   0, 0};
  EXPECT_TRUE(std::ranges::equal(command.contentData(), bytes));
}

TEST(PashwinRecords, WinsLieOnTheLinesOfTheirPlace) {
  const std::vector<PW_LineInfo> lines{{{255, 255}, 0, 0, 0, 0}, {{10, 11, 12}, ClownFish, 20, 3, 100}, {}};
  slot::Face face(slot::kCells, Nine);
  face[0] = face[7] = Scatter, face[4] = Wild;
  const auto wins = pashwin::winsOf(lines, {2, 2, 30}, face);
  ASSERT_EQ(wins.size(), 2u);
  EXPECT_EQ(wins[0].m_iLineID, 2);
  EXPECT_EQ(wins[0].m_vec_ucLinePosition, (std::vector<uint8_t>{10, 11, 12})) << "the top row";
  EXPECT_EQ(wins[1].m_vec_ucLinePosition, (std::vector<uint8_t>{10, 6, 7})) << "scatters, and the wild among them";
  EXPECT_EQ(pashwin::winsOf(lines, {}, face).size(), 1u);
}

}  // namespace
