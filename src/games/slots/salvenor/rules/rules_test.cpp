/*
 * Checks the rules helpers by feeding them small, hand-made data and comparing exact answers. The
 * first test places map symbols on a face and asks which reels call and from where the reels wait.
 * The second holds the bytes of a spin record and the cell numbers of a win to fixed values. The
 * last draws many random fates for the weapons and tests what must hold for each draw.
 */
#include <gtest/gtest.h>

#include <algorithm>

#include "games/slots/common/rules/rows_from_top.h"
#include "games/slots/salvenor/rules/hunt.h"
#include "games/slots/salvenor/rules/local_server.h"

namespace salvenor {
namespace {

using enum Salvenor_Protocol::Symbol;

TEST(SalvenorFace, MapsAreHeardWhileThreeCanCome) {
  const struct {
    std::vector<int> reels;  // with a map each
    std::array<bool, slot::kReels> calls;
    int waitsFrom;
  } cases[] = {{{0, 1}, {true, true}, 2},  {{0, 4}, {true}, slot::kReels},
               {{3, 4}, {}, slot::kReels}, {{2}, {false, false, true}, slot::kReels},
               {{3}, {}, slot::kReels},    {{1, 3, 4}, {false, true, false, true, true}, 4}};
  for (const auto& each : cases) {
    slot::Face face(slot::kCells, 1);
    // A face runs reel by reel, so this is the second cell of the reel. With maps on reels 1, 3
    // and 4, two are down before reel 4, so the wait starts there; with 0 and 4, the second comes
    // too late for a third.
    for (const int reel : each.reels) face[size_t(reel * slot::kRows + 1)] = SYMBOL_BONUS;
    EXPECT_EQ(bonusCalls(face), each.calls) << testing::PrintToString(each.reels);
    EXPECT_EQ(slot::waitsFrom(face, SYMBOL_BONUS), each.waitsFrom) << testing::PrintToString(each.reels);
  }
}

TEST(SalvenorRecords, ASpinHasItsFieldsInWireOrderAndCountsCellsFromTheTop) {
  const auto command = commandOf(10, 0, Salvenor_SpinAck{2, 40, {1}, {13}, {{19, 7, 40, {14, 255}}}});
  // Numbers take four bytes, low byte first, lists start with a two-byte count, and cells take one
  // byte: the win ends in 2, 0, 14, 255.
  const std::vector<uint8_t> bytes{0, 0, 0, 0, 2, 0,  0, 0, 40, 0, 0, 0, 1, 0,  1, 0, 0, 0, 1, 0,  13,
                                   0, 0, 0, 1, 0, 19, 0, 0, 0,  7, 0, 0, 0, 40, 0, 0, 0, 2, 0, 14, 255};
  EXPECT_TRUE(std::ranges::equal(command.contentData(), bytes));

  const slot::Face face = slot::from_top::faceOf({1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 1, 2});
  const auto wins = winsOf({{2, 11, 40, {10, 6, 2, 255, 255}}});
  ASSERT_EQ(wins.size(), 1u);
  std::vector<int> symbols;
  // Cell 10 counted row by row from the top holds 11, while the face is stored by reel, hence
  // ChangeReel. The two 255 entries must be gone, or there would be five symbols.
  for (const uint8_t cell : wins[0].m_vec_ucLinePosition) symbols.push_back(face[size_t(slot::ChangeReel(cell))]);
  EXPECT_EQ(symbols, (std::vector<int>{11, 7, 3}));
}

TEST(SalvenorDuel, AnotherWeaponWouldHaveDoneOtherwise) {
  eng::Random chance(7);
  for (int i = 0; i < 200; ++i) {
    const int picked = i % kWeapons;
    const bool hasWon = i % 2 > 0;
    const auto fates = fatesOf(picked, hasWon, chance);
    EXPECT_EQ(fates[size_t(picked)], hasWon);
    // At least one weapon not picked must have the opposite fate; the picked one can't supply it,
    // as the line above ties it to hasWon.
    EXPECT_GE(std::ranges::count(fates, !hasWon), 1);
  }
}

}  // namespace
}  // namespace salvenor
