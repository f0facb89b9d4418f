#include <gtest/gtest.h>

#include "games/slots/obrenth/rules/faces.h"

namespace {

// Reels from the bottom up, lines by rows from the bottom: cell 11 is the top of the second reel.
TEST(ObrenthRules, FacesAndLinesOfTheServer) {
  const slot::Face face = obrenth::turned({1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 1, 2, 3, 4, 5});
  EXPECT_EQ(face, (slot::Face{3, 2, 1, 6, 5, 4, 9, 8, 7, 2, 1, 10, 5, 4, 3}));
  const auto wins = obrenth::winsOf({{2, 40, {0, 11, 7, -1, -1}}});
  ASSERT_EQ(wins.size(), 1u);
  EXPECT_EQ(wins[0].m_iLineID, 3);
  std::vector<int> symbols;
  for (const uint8_t cell : wins[0].m_vec_ucLinePosition) symbols.push_back(face[size_t(slot::ChangeReel(cell))]);
  EXPECT_EQ(symbols, (std::vector<int>{1, 6, 8}));
  EXPECT_EQ(obrenth::dearestPicture(face, wins), 8);
  EXPECT_EQ(obrenth::winsOf({{20, 40, {0}}})[0].m_iLineID, 0) << "there are twenty lines";
}

TEST(ObrenthRules, TheGiantStrikesReelByReelFromBelow) {
  slot::Face before(slot::kCells, 1), after = before;
  after[0] = after[2] = after[13] = Obrenth_Protocol::SYMBOL_LAMP;
  EXPECT_EQ(obrenth::struck(before, after), (std::vector<int>{2, 0, 13}));
}

TEST(ObrenthRules, LampsCallWhileThreeCanStillCome) {
  struct Case {
    std::vector<int> reels;  // with a lamp
    const char* calls;
  };
  for (const Case& each :
       {Case{{0, 1, 2, 3, 4}, "11111"}, {{3, 4}, "00000"}, {{2, 4}, "00100"}, {{0, 3, 4}, "10011"}}) {
    slot::Face face(slot::kCells, 1);
    for (const int reel : each.reels) face[size_t(reel * slot::kRows + 1)] = Obrenth_Protocol::SYMBOL_LAMP;
    std::string calls;
    for (const bool call : obrenth::lampCalls(face)) calls += call ? '1' : '0';
    EXPECT_EQ(calls, each.calls);
  }
}

}  // namespace
