/*
 * Checks the rules without a scene: how records become bytes, which lines pay, what makes a fever
 * and how the board walk pays. Faces are written out cell by cell and draws are fixed at 0, so
 * each result can be worked out by hand. Line wins are counted at a line bet of 10, while the walk
 * takes the total bet.
 */
#include <gtest/gtest.h>

#include <algorithm>

#include "games/slots/harrowind/rules/board_walk.h"
#include "net/wire/command.h"

namespace Harrowind {
namespace {

// The bytes are copied into a vector because the span points into the command, which ends with
// this function.
template <class T>
std::vector<uint8_t> bytesOf(const T& record) {
  Va2::Common::Command command(0);
  command.WriteObject(record);
  const std::span<const uint8_t> content = command.contentData();
  return {content.begin(), content.end()};
}

TEST(HarrowindRules, RecordsTravelFieldByField) {
  EXPECT_EQ(bytesOf(CMD_MainSpinReq{.m_lineBet = 100}), (std::vector<uint8_t>{9, 100, 0}));
  EXPECT_EQ(bytesOf(CMD_LineInfo{12, 250, 3}), (std::vector<uint8_t>{12, 250, 0, 0, 0, 3}));
  // In order: the ratio, the count of an empty list, the three limits, and the counts of three
  // more empty lists.
  EXPECT_EQ(bytesOf(CMD_ThemeInfo{}).size(), 2u + 2 + 4 + 4 + 4 + 2 + 2 + 2);
  // Two cells after their count, an empty list, the flag, four bytes of total and another empty
  // list.
  EXPECT_EQ(bytesOf(CMD_FeverSpinAck{.m_feverReelFace = {1, 2}, .m_beEnd = true}),
            (std::vector<uint8_t>{2, 0, 1, 2, 0, 0, 1, 0, 0, 0, 0, 0, 0}));
}

TEST(HarrowindRules, LinesPayFromBothSides) {
  const struct {
    slot::Face face;
    int32_t win;
    std::vector<int> lines;  // by their number
  } cases[] = {
      // Five lions pay once; bonus symbols are listed, and pay nothing; three lions from the right.
      {{8, 1, 2, 8, 1, 3, 8, 1, 1, 4, 1, 1, 5, 1, 2}, 10500, {1, 2, 18}},
      // An X of lions: the two lines that turn back in its middle.
      {{1, 6, 1, 2, 1, 2, 1, 7, 1, 4, 8, 4, 5, 6, 5}, 1000, {4, 5}},
      // A wild belongs to the first symbol that is none.
      {{2, 10, 3, 2, 10, 3, 4, 7, 5, 1, 1, 2, 1, 2, 3}, 20, {1}},
  };
  for (const auto& each : cases) {
    const std::vector<CMD_LineInfo> lines = CountLineInfo(each.face, 10);
    std::vector<int> numbers;
    for (const CMD_LineInfo& line : lines) numbers.push_back(line.m_lineNo);
    EXPECT_EQ(numbers, each.lines);
    EXPECT_EQ(winOf(lines), each.win);
  }
}

TEST(HarrowindRules, AFeverNeedsItsSymbolOnTheXAlone) {
  slot::Face face{4, 5, 4, 2, 4, 2, 4, 7, 4, 3, 8, 3, 5, 6, 5};
  EXPECT_TRUE(GetFeverLikeInfo(face).isFever());
  // One more 4 on the last reel, outside the X, is enough to spoil the fever, and its cell is
  // reported.
  face[13] = 4;
  EXPECT_EQ(GetFeverLikeInfo(face).failedIndex, slot::Face{13});
  EXPECT_FALSE(GetFeverLikeInfo(face).isFever());
  std::ranges::replace(face, 4, 10);  // an X of wilds is a pattern, but no fever
  face[13] = 1;
  EXPECT_EQ(GetFeverLikeInfo(face).symbol, 10);
  EXPECT_FALSE(GetFeverLikeInfo(face).isFever());
  // One lion among four wilds is no pattern: the wilds do not stand in for it.
  face[0] = 1;
  EXPECT_EQ(GetFeverLikeInfo(face).symbol, 0);
}

TEST(HarrowindRules, ThePrizesOfTheWalkGrowWithBetAndDoubledOdds) {
  // A draw of 0 gives item 1, which pays 20 times the bet.
  const Draw best = [] { return 0.0; };
  for (const int32_t bet : {9, 90}) {
    // Each bet needs a new walk, since moves use up marks and the doubled odds stay.
    BoardWalk walk{.board = BoardWalk::usualBoard()};
    EXPECT_EQ(walk.move(2, bet, best).m_itemWin, 20 * bet);
    EXPECT_EQ(walk.move(6, bet, best).m_getItem, Define::BONUS2_ODDS_X2);
    EXPECT_EQ(walk.move(1, bet, best).m_itemWin, 40 * bet);
    EXPECT_EQ(walk.move(3, bet, best).m_itemWin, 15 * bet);  // a present is not doubled
    const CMD_BonusLionSpinAck back = walk.move(6, bet, best);
    EXPECT_TRUE(back.m_beTransfer);
    EXPECT_EQ(back.m_finalPosition, 13);
    const CMD_BonusLionSpinAck all = walk.move(9, bet, best);
    EXPECT_EQ(all.m_getItem, Define::BONUS2_YELLOW_DISK);
    // The items of all squares add up to 99 times the bet, and the surprise on square 8 has
    // doubled the odds.
    EXPECT_EQ(all.m_itemWin, 2 * 99 * bet);
    walk.move(5, bet, best);
    EXPECT_TRUE(walk.isOver());
  }
}

TEST(HarrowindRules, AQuestionLeadsBackOnce) {
  BoardWalk walk{.board = BoardWalk::usualBoard(), .position = 13};
  const Draw best = [] { return 0.0; };
  // The first move reaches 18 and goes back to 13. The second reaches 18 again, but its mark is
  // used up, so the lion stays.
  EXPECT_TRUE(walk.move(5, 9, best).m_beTransfer);
  EXPECT_FALSE(walk.move(5, 9, best).m_beTransfer);
}

}  // namespace
}  // namespace Harrowind
