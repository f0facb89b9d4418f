/*
 * Checks the rules on faces written by hand: how ways are counted and paid, which half of a cell
 * is lit, when arrows fly and how a spin's answer is decoded. Most faces go through faceWith into
 * evaluate or winLines, and the results are compared as plain numbers. These follow from the odds
 * tables and the symbol numbering, so a change to either must be carried over here.
 */
#include <gtest/gtest.h>

#include "games/slots/sorvil/rules/local_server.h"

namespace Sorvil {
namespace {

// Reel by reel, from the top. Second symbols are named by entry.
Face faceWith(slot::Face before, const std::vector<std::pair<int, uint8_t>>& seconds = {}) {
  // SYMBOL_MAX fills the second list, so a cell is split just where `seconds` names it.
  Face face{std::move(before), slot::Face(slot::kCells, SYMBOL_MAX)};
  for (const auto& [entry, symbol] : seconds) face.after[size_t(entry)] = symbol;
  return face;
}

TEST(SorvilWays, PayOncePerCombinationOfCells) {
  struct Case {
    const char* what;
    Face face;
    int32_t odds, longest, ways;  // of all rows together; the longest; their number
  };
  // In the first case symbol 0 has 1, 2 and 1 cells on the first three reels and none on the
  // fourth: 1 * 2 * 1 = 2 ways at odds 5.
  const Case cases[] = {
      {"three reels, two cells on the second", faceWith({0, 1, 2, 0, 0, 3, 0, 4, 5, 6, 7, 8, 0, 0, 0}), 2 * 5, 3, 2},
      {"a wild in the middle; it starts nothing", faceWith({9, 1, 2, 20, 3, 4, 9, 5, 6, 9, 7, 8, 0, 3, 4}), 750, 4, 1},
      {"a framed symbol counts as the plain one", faceWith({13, 1, 2, 3, 4, 5, 13, 6, 7, 3, 8, 0, 3, 1, 2}), 100, 5, 1},
      {"by a second symbol alone", faceWith({0, 1, 2, 3, 4, 5, 0, 6, 7, 3, 8, 9, 4, 4, 4}, {{4, 0}}), 5, 3, 1},
      {"both symbols of the first cell", faceWith({0, 1, 2, 0, 8, 3, 0, 8, 4, 3, 5, 6, 7, 7, 7}, {{0, 8}}), 5 + 50, 3,
       2},
      {"scatters start nothing", faceWith({21, 21, 21, 21, 1, 2, 21, 3, 4, 5, 6, 7, 8, 9, 0}), 0, 0, 0},
  };
  for (const Case& c : cases) {
    SCOPED_TRACE(c.what);
    const Evaluation result = evaluate(c.face, 2);
    int32_t odds = 0, ways = 0, longest = 0;
    for (size_t row = 0; row < slot::kRows; ++row) {
      odds += result.lines.m_iLineOdds[row];
      ways += result.lines.m_iLineCnt[row];
      longest = std::max(longest, result.lines.m_iLineNum[row]);
    }
    EXPECT_EQ(odds, c.odds);
    EXPECT_EQ(ways, c.ways);
    EXPECT_EQ(longest, c.longest);
    // The scatter case comes to 2 * (0 + 50) = 100: five scatters pay although no way starts.
    EXPECT_EQ(result.totalWin, 2 * (odds + result.scatterOdds));
  }
}

TEST(SorvilWays, OnlyTheWinningHalfOfACellIsLit) {
  const Face face = faceWith({0, 1, 2, 3, 4, 5, 0, 6, 7, 3, 8, 9, 4, 4, 4}, {{4, 0}, {5, 8}});
  // ChangeReelMatrix undoes the servers' order, so the flags can be read by entry. Entry 5 stays
  // 0, as its second symbol 8 belongs to no way.
  const slot::Face flags = slot::ChangeReelMatrix(evaluate(face, 1).lines.m_iLineLocation);
  EXPECT_EQ(flags, (slot::Face{OWN_WINS, 0, 0, 0, SECOND_WINS, 0, OWN_WINS, 0, 0, 0, 0, 0, 0, 0, 0}));
  ASSERT_EQ(winLines(face, 3).size(), 1u);
  EXPECT_EQ(winLines(face, 3)[0].indexes, (std::vector{0, 4, 6}));
  EXPECT_TRUE(winLines(face, 4).empty());
}

TEST(SorvilArrows, FlyWhenAScatterIsInSightOrInFreeGames) {
  slot::Face face{0, 14, 2, 3, 4, 5, 20, 6, 7, 3, 8, 9, 4, 4, 4};
  EXPECT_EQ(expanded(face, false), slot::Face(slot::kCells, SYMBOL_MAX));
  // The framed 14 at entry 1 sends 14 - 10 = 4 above and below itself; the wild at entry 6 fills
  // the two cells under it.
  const slot::Face shot{4, 22, 4, 22, 22, 22, 22, 20, 20, 22, 22, 22, 22, 22, 22};
  EXPECT_EQ(expanded(face, true), shot);
  face[14] = SYMBOL_Scatter;
  EXPECT_EQ(expanded(face, false), shot);
}

TEST(SorvilRecords, ASpinIsReadFromItsBytes) {
  Va2::Common::Command reply = commandOf(SORVIL_G2U_MAINGAME_SPIN_ACK);
  // Numbers take four bytes and list sizes two, low byte first. The nine zeros after the 5 finish
  // that number and then give three empty lists.
  for (const int byte : {15, 0, 0, 0, 1, 0, 21, 1, 0, 22, 1, 10, 0, 0, 0, 2, 0, 0, 0, 3, 0, 0, 0,
                         50, 0, 0, 0, 1, 0, 9,  1, 0, 5,  0, 0,  0, 0, 0, 0, 0, 0, 0, 1, 0, 3})
    reply.WriteObject(uint8_t(byte));
  reply.ResetContentPosition();
  const auto ack = reply.ReadObject<Cmd_MainGameSpinAck>();
  EXPECT_EQ(ack.m_iTotalWin, 15);
  EXPECT_EQ(ack.m_vecAfterReelMatrix, std::vector<uint8_t>{SYMBOL_MAX});
  EXPECT_EQ(ack.m_iFreeTimes, 10);
  EXPECT_EQ(ack.m_uiScatterWin, 50u);
  EXPECT_EQ(ack.m_sLineInfo.m_iLineOdds, std::vector<int32_t>{5});
  EXPECT_EQ(ack.m_sLineInfo.m_iLineLocation, std::vector<uint8_t>{3});
}

}  // namespace
}  // namespace Sorvil
