#include <gtest/gtest.h>

#include "games/slots/tiravel/rules/result.h"

namespace {

using namespace tiravel;

pX11_WinInfo rolled(std::vector<int8_t> face, std::vector<pX11_LineInfo> lines) {
  pX11_WinInfo info{.m_iSymPreWild = face, .m_iSymFinalWild = face, .m_sLineInfo = std::move(lines)};
  info.m_cFreeScattorIs.resize(slot::kCells);
  return info;
}

// Rows from the top: line 4 runs down to the lowest row and up again.
TEST(TiravelRules, AResultIsReadByRows) {
  pX11_WinInfo info = rolled({2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 7, 8, 9, 10}, std::vector<pX11_LineInfo>(15));
  info.m_iSymFinalWild[12] = info.m_iSymFinalWild[6] = 1;
  info.m_cFreeScattorIs[9] = 1;
  info.m_sLineInfo[3] = {40, {1, 1, 1, 0, 0}};
  const Result result = resultOf(info);
  EXPECT_EQ(result.landed, (slot::Face{2, 7, 12, 3, 8, 7, 4, 9, 8, 5, 10, 9, 6, 11, 10}));
  EXPECT_EQ(result.wilds, (std::vector<int>{4, 8}));
  EXPECT_EQ(result.eggs, (std::vector<int>{13}));
  ASSERT_EQ(result.lines.size(), 1u);
  std::vector<int> entries;
  for (const uint8_t position : result.lines[0].m_vec_ucLinePosition) entries.push_back(slot::ChangeReel(position));
  EXPECT_EQ(entries, (std::vector<int>{0, 4, 8}));
  EXPECT_TRUE(isDoubled(result.face, result.lines[0]));
}

TEST(TiravelRules, WildsAloneDoubleNothing) {
  struct Case {
    std::vector<int8_t> middle, run;
    bool isDoubled;
  };
  for (const Case& each : {Case{{1, 1, 5, 5, 9}, {1, 1, 1, 1, 0}, true},
                           {{1, 1, 1, 1, 1}, {1, 1, 1, 1, 1}, false},
                           {{5, 5, 5, 1, 9}, {1, 1, 1, 0, 0}, false},
                           {{1, 1, 9, 9, 9}, {1, 1, 0, 0, 0}, false}}) {
    std::vector<int8_t> face(15, 7);
    std::ranges::copy(each.middle, face.begin() + 5);
    const Result result = resultOf(rolled(face, {{10, each.run}}));
    EXPECT_EQ(isDoubled(result.face, result.lines[0]), each.isDoubled) << int(each.middle[2]);
  }
}

TEST(TiravelRules, APictureIsCheeredByHowOftenItStandsInARow) {
  struct Case {
    int8_t symbol;
    int32_t odds;
    int voice;
  };
  for (const Case& each : {Case{2, 2, 2}, {3, 25, 3}, {4, 20, 3}, {18, 75, 4}, {6, 250, 0}, {4, 2, 0}, {7, 25, 0}}) {
    const Result result = resultOf(rolled(std::vector<int8_t>(15, each.symbol), {{each.odds * 4, {1, 1, 1, 1, 1}}}));
    EXPECT_EQ(voiceOf(result, 4), each.voice) << int(each.symbol);
  }
}

TEST(TiravelRules, TheBetSaysHowMuchOfTheJackpotIsPlayedFor) {
  const std::vector<pX_PJPLevel> levels{{75, 50}, {150, 100}};
  for (const auto& [bet, jackpot] : {std::pair{74, 0}, {75, 9}, {149, 9}, {150, 19}})
    EXPECT_EQ(jackpotFor(bet, 19, levels), jackpot) << bet;
}

}  // namespace
