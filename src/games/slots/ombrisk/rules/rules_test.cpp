/*
 * Checks the rules of the pandas, the local server's line wins and the bytes of two records,
 * without any scene or view. Faces are written as four groups of hexadecimal digits, a group for
 * each row, and turned into the reel by reel order in which the rules count cells. Where a rule
 * draws by chance, the test hands in a function with a fixed answer, so that both sides of a limit
 * can be tried.
 */
#include <gtest/gtest.h>

#include "games/slots/ombrisk/rules/local_server.h"
#include "games/slots/ombrisk/rules/pandas.h"

namespace ombrisk {
namespace {

using enum Ombrisk_Protocol::Symbol;

// Five symbols a row from the top one down, in hexadecimal.
std::vector<uint8_t> sent(std::string_view rows) {
  std::vector<uint8_t> cells;
  // Digits stand for themselves and A to F for 10 to 15, so C is a wild and D a scatter. Blanks
  // between the rows are skipped.
  for (const char c : rows)
    if (c != ' ') cells.push_back(uint8_t(c <= '9' ? c - '0' : c - 'A' + 10));
  return cells;
}
// In a face the cells run down one reel after the other: the top of the second reel is cell 4,
// although it is sent as the second symbol.
slot::Face faceOf(std::string_view rows) { return Ombrisk_Protocol::kWindow.faceOf(sent(rows)); }

TEST(OmbriskPandas, TheWinSaysWhichSceneMayPlay) {
  // A draw below 2 is the coin that decides between two scenes for the same win; any other draw
  // gets `drawn`. With the coin at 0 a win of 6 times brings PickUpBall, and with 1 a win of 8
  // times brings FlagDefeat.
  const auto with = [](int32_t times, int drawn, int coin = 0) {
    return sceneFor(times, Scene::None, [=](int end) { return end == 2 ? coin : drawn; });
  };
  using enum Scene;
  // Pairs on both sides of each limit: 19 still plays at 6 times and 20 does not, at 12 times the
  // limit is 50, and above 20 times it is 65.
  const struct {
    int32_t times;
    int drawn;
    Scene scene;
  } cases[] = {{5, 0, None},          {6, 19, PickUpBall},  {6, 20, None},         {12, 49, StepOnBall},
               {12, 50, None},        {20, 0, StepOnBall},  {21, 64, FlagSuccess}, {30, 65, None},
               {30, 64, FlagSuccess}, {31, 0, FlagSuccess}, {31, 65, None},        {500, 64, FlagSuccess}};
  for (const auto& each : cases) EXPECT_EQ(with(each.times, each.drawn), each.scene) << each.times << " " << each.drawn;
  EXPECT_EQ(with(8, 0, 1), FlagDefeat);
  // A forced scene needs neither a win nor luck.
  EXPECT_EQ(sceneFor(0, FlagDefeat, [](int) { return 99; }), FlagDefeat);
}

TEST(OmbriskPandas, TheReelAfterTwoScattersIsHeldBack) {
  // In the last case the third scatter lies on reel 2 itself; what counts is the two on its left,
  // so the answer is still 2.
  const std::pair<const char*, int> cases[] = {{"DD456 44444 55555 66666", 2}, {"D4D56 44444 55555 66666", 3},
                                               {"D456D 44444 55555 66666", 5}, {"D45D6 44444 55555 66666", 4},
                                               {"D4444 44444 55555 66666", 5}, {"DDD56 44444 55555 66666", 2}};
  for (const auto& [rows, reel] : cases) EXPECT_EQ(heldReel(faceOf(rows)), reel) << rows;
}

TEST(OmbriskPandas, TheyBringTheWildsOfWinningLinesOnce) {
  const slot::Face face = faceOf("4CC4C 55555 66666 77777");
  const std::vector<Slot_LineInfo> wins = winsOf({{1, 20, 5}, {2, 5, 2}, {26, 0, 3}, {51, 5, 5}}, face);
  ASSERT_EQ(wins.size(), 2u) << "one wins nothing, and one is not there";
  EXPECT_EQ(wins[0].m_iSymbolIndex, SYMBOL_RED_POCKET);
  EXPECT_EQ(wildsToDeliver(face, wins), (std::vector<int>{1 * kRows, 2 * kRows, 4 * kRows}));
  EXPECT_TRUE(wildsToDeliver(faceOf("C4444 55555 66666 77777"), wins).empty()) << "never on the first reel";
}

TEST(OmbriskPandas, TheyCatchTheWildsOfTheWinWithMostOfThem) {
  const auto caught = [](std::string_view rows, const std::vector<PX31_LineInfo>& lines) {
    const slot::Face face = faceOf(rows);
    return wildsToCatch(face, winsOf(lines, face));
  };
  using Cells = std::vector<int>;
  const PX31_LineInfo top{1, 20, 5}, next{7, 30, 5};  // the first row, and the second
  EXPECT_EQ(caught("4CC4C 5CC5C 66666 77777", {next, top}), (Cells{5, 9, 17})) << "of two alike the first";
  EXPECT_EQ(caught("4CC4C 5CCCC 66666 77777", {top, next}), (Cells{5, 9, 13, 17}));
  EXPECT_EQ(caught("44C44 55555 66666 77777", {top}), Cells()) << "one is not enough";
  // The win ends after two cells, so just the wild on the second reel belongs to it, and that is
  // too few.
  EXPECT_EQ(caught("4CC4C 55555 66666 77777", {{1, 20, 2}}), Cells()) << "beyond the win";

  // Cell 4 is the top of the second reel, which reads C, 2, 1, 7. Before the catch it read 2, 1, 7
  // and the drawn 9: the wild is gone and all below it was a row higher. Cell 15 is the bottom of
  // the fourth reel, so there the 9 simply takes the wild's place.
  const slot::Face before = beforeTheCatch(faceOf("4CC4C 52345 61234 77CC7"), {4, 15}, [] { return uint8_t(9); });
  EXPECT_EQ(before, faceOf("42C4C 51345 67234 79C97"));
}

TEST(OmbriskPandas, StripsGrowAndAreShownFromTheirEnd) {
  const std::vector<slot::Strip> strips = stripsOf(3);
  EXPECT_EQ(strips[0].size(), 58u);
  EXPECT_EQ(std::ranges::count(strips[3], SYMBOL_WILD), 4);
  const slot::Face face = openingFace(slot::Face(kCells, SYMBOL_9), strips, 12);
  EXPECT_EQ(face[0], SYMBOL_9);
  EXPECT_EQ(slot::Face(face.begin() + kRows, face.begin() + 2 * kRows), (slot::Face{8, 12, 12, 12}));
}

TEST(OmbriskLocalServer, LinesPayByTheirFirstSymbol) {
  const auto first = [](std::string_view rows, int32_t bet) {
    const auto lines = Ombrisk_LocalSever::checkLine(sent(rows), bet);
    return lines.empty() || lines[0].m_lineNo != 1 ? -1 : lines[0].m_lineWin;
  };
  EXPECT_EQ(first("22456 77777 88888 99999", 50), 8);
  EXPECT_EQ(first("66457 77777 88888 99999", 50), -1) << "two of these are none";
  EXPECT_EQ(first("2C456 77777 88888 99999", 24), 0) << "a small bet wins nothing";
  EXPECT_EQ(first("DDD56 77777 88888 99999", 50), -1);
}

TEST(OmbriskRecords, ASpinAndItsAnswerHaveTheirFieldsInWireOrder) {
  const auto request = commandOf(1, PX31_MainSpinReq{25, 300});
  EXPECT_TRUE(std::ranges::equal(request.contentData(), std::vector<uint8_t>{25, 44, 1}));
  const auto answer = commandOf(1, PX31_MainSpinAck{0, 1, 20, {{7, 20, 3}}, {5}, {2}, 10, 4});
  // The list of lines begins with 1, 0 for its length; then follow 7, the win of 20 in four bytes,
  // and 3.
  const std::vector<uint8_t> bytes{0, 0, 0, 0, 1, 0, 0, 0, 20, 0,  0, 0, 1, 0, 7, 20, 0, 0,
                                   0, 3, 1, 0, 5, 1, 0, 2, 0,  10, 0, 0, 0, 4, 0, 0,  0};
  EXPECT_TRUE(std::ranges::equal(answer.contentData(), bytes));
}

}  // namespace
}  // namespace ombrisk
