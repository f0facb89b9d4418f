/*
 * Checks the rules for faces and records without a screen: which bonus symbols are heard, from
 * which reel the player waits, which wilds count as grown, and how a spin looks in bytes and turns
 * into wins.
 */
#include <gtest/gtest.h>

#include <set>

#include "games/slots/common/rules/rows_from_top.h"
#include "games/slots/kolvastine/rules/local_server.h"
#include "games/slots/kolvastine/rules/safari.h"

namespace kolvastine {
namespace {

// Bonus symbols by reel: how many stand there.
slot::Face withBonuses(std::array<int, slot::kReels> counts) {
  slot::Face face(slot::kCells, 6);
  // Cells lie reel after reel, so a reel begins at reel * kRows.
  for (size_t reel = 0; reel < slot::kReels; ++reel)
    std::fill_n(face.begin() + long(reel * slot::kRows), counts[reel], uint8_t(Kolvast_Protocol::MAIN_SYMBOL_BONUS));
  return face;
}

TEST(KolvastineFace, BonusSymbolsCallWhileThreeCanComeAndTheSecondMakesTheRestWait) {
  // In {1, 0, 0, 1, 1} reel 3 is heard, since one symbol came before it and reel 4 can bring the
  // third; the wait begins at reel 4, after the second. In {2, 0, 0, 0, 0} two symbols on one reel
  // start the wait at reel 1, yet make one call.
  const struct {
    std::array<int, slot::kReels> bonuses;
    int waitsFrom;
    std::array<bool, slot::kReels> calls;
  } cases[] = {{{1, 1, 0, 0, 0}, 2, {true, true}},
               {{0, 0, 0, 1, 1}, slot::kReels, {}},
               {{2, 0, 0, 0, 0}, 1, {true}},
               {{1, 0, 0, 1, 1}, 4, {true, false, false, true, true}},
               {{0, 0, 1, 0, 1}, slot::kReels, {false, false, true}}};
  for (const auto& each : cases) {
    const slot::Face face = withBonuses(each.bonuses);
    EXPECT_EQ(slot::waitsFrom(face, Kolvast_Protocol::MAIN_SYMBOL_BONUS), each.waitsFrom)
        << testing::PrintToString(each.bonuses);
    EXPECT_EQ(bonusCalls(face), each.calls) << testing::PrintToString(each.bonuses);
  }
}

TEST(KolvastineFace, OnlyAMiddleReelGrows) {
  slot::Face face(slot::kCells, 6);
  // The last reel is wild all over, but only reels 1 to 3 can count as grown.
  std::fill_n(face.end() - slot::kRows, slot::kRows, uint8_t(Kolvast_Protocol::MAIN_SYMBOL_WILD));
  EXPECT_TRUE(isWild(face, 4));
  EXPECT_FALSE(hasGrownWild(face));
  std::fill_n(face.begin() + 2 * slot::kRows, slot::kRows, uint8_t(Kolvast_Protocol::MAIN_SYMBOL_WILD));
  EXPECT_TRUE(hasGrownWild(face));
}

// Faces count from the top row down, the cells of a win from the bottom row up.
TEST(KolvastineRecords, ASpinHasItsFieldsInWireOrder) {
  const auto command = commandOf(10, 0, pX17_SpinAck{2, 40, {1}, {13}, {{49, 40, {14, 255}}}});
  // Numbers take four bytes, the low one first, and a list is led by its size in two, so {13}
  // becomes 1, 0, 13, 0, 0, 0. The cells of a line are single bytes.
  const std::vector<uint8_t> bytes{0, 0,  0, 0, 2, 0, 0, 0,  40, 0, 0, 0,  1, 0, 1, 0, 0, 0,  1,
                                   0, 13, 0, 0, 0, 1, 0, 49, 0,  0, 0, 40, 0, 0, 0, 2, 0, 14, 255};
  EXPECT_TRUE(std::ranges::equal(command.contentData(), bytes));

  const slot::Face face = slot::from_top::faceOf({1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 0, 11, 13, 1, 2});
  // The first line wins nothing and is dropped, and 255 is no cell. From the bottom row up, 10 is
  // the top of reel 0, 6 the middle of reel 1 and 2 the bottom of reel 2: symbols 1, 7 and 13.
  const auto wins = winsOf({{0, 0, {5, 6, 7}}, {2, 40, {10, 6, 2, 255, 255}}});
  ASSERT_EQ(wins.size(), 1u);
  std::vector<int> symbols;
  for (const uint8_t cell : wins[0].m_vec_ucLinePosition) symbols.push_back(face[size_t(slot::ChangeReel(cell))]);
  EXPECT_EQ(symbols, (std::vector<int>{1, 7, 13}));
}

}  // namespace
}  // namespace kolvastine
