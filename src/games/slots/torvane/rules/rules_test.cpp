#include <gtest/gtest.h>

#include "games/slots/torvane/rules/local_server.h"
#include "games/slots/torvane/rules/wilds.h"

namespace torvane {
namespace {

TEST(TorvaneRecords, ASpinHasItsFieldsInWireOrder) {
  auto command = commandOf(10, 0, SpinAck{1, 260, 3, 60, 1, {11}, {10, 2}, {{3, 200, {1, 0}}}});
  const std::vector<uint8_t> bytes{0, 0, 0, 0,  1, 0, 0, 0, 4, 1, 0, 0, 3, 0, 0, 0, 60, 0,   0, 0, 1, 1, 0, 11, 0, 0,
                                   0, 2, 0, 10, 0, 0, 0, 2, 0, 0, 0, 1, 0, 3, 0, 0, 0,  200, 0, 0, 0, 2, 0, 1,  0};
  EXPECT_TRUE(std::ranges::equal(command.contentData(), bytes));
}

TEST(TorvaneWilds, EachLevelHasItsOwnBesideTheLongOne) {
  slot::Face face{13, 1, 2, 12, 12, 12, 3, 13, 4, 5, 13, 13, 13, 6, 7};
  EXPECT_TRUE(isLong(face, Vines));
  EXPECT_FALSE(isLong(face, Athena));
  EXPECT_EQ(single(face, Vines, 10), std::set<int>{10});
  EXPECT_EQ(single(face, Athena, 0), (std::set<int>{0, 7})) << "on the first three reels only";
  const slot::Face plain = below(face, {0, 7});
  for (const size_t entry : {0, 7}) EXPECT_TRUE(plain[entry] >= FOOD && plain[entry] <= SILVER);
}

TEST(TorvaneWilds, ALineEndsWhereItsFirstCellDoesNotWin) {
  const slot::Face face{0, 12, 2, 3, 1, 5, 6, 1, 8, 9, 1, 4, 4, 1, 7};
  const auto wins = winsOf({{0, 90, {1, 1, 1, 0, 1}}, {1, 0, {1, 1, 1, 1, 1}}, {20, 5, {1, 1, 1, 1, 1}}}, face);
  ASSERT_EQ(wins.size(), 1u);
  EXPECT_EQ(wins[0].m_iSymbolIndex, LION);
  EXPECT_EQ(wins[0].m_iLineNum, 3);
}

}  // namespace
}  // namespace torvane
