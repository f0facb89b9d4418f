/*
 * Checks the rules in Ksn_GameData that need no screen: what takeJoin makes of bets and face,
 * which bet comes first, and how far the scatters run.
 */
#include <gtest/gtest.h>

#include "games/slots/kestrane/rules/game_data.h"

namespace Kestrane {
namespace {

TEST(KestraneData, TheJoinDropsOneZeroAndTurnsTheFace) {
  const slot::Face counted{0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14};
  Ksn_GameData data;
  data.takeJoin({.m_ThemeInfo = {.m_vecLineBetRange = {0, 100, 0, 200}},
                 .m_RecoverData = {.m_vecMainReelFace = counted, .m_vec_ucReelMatix = counted}});
  EXPECT_EQ(data.m_ThemeInfo.m_vecLineBetRange, (std::vector{100, 0, 200}));
  // The face arrives in rows of five and is kept reel by reel, last row first, so reel 0 reads 10,
  // 5, 0.
  EXPECT_EQ(data.m_vecReelFace, (slot::Face{10, 5, 0, 11, 6, 1, 12, 7, 2, 13, 8, 3, 14, 9, 4}));
}

TEST(KestraneData, TheFirstBetIsTheLastOneOrTheSecondLevel) {
  Ksn_GameData data;
  data.m_ThemeInfo.m_vecLineBetRange = {1, 2, 5};
  data.m_RecoverData.m_iCurLineBet = 5;
  // A bet of 5 times 10 just fits into 50 but not into 49; 19 falls short even of 2 times 10,
  // which leaves 1.
  EXPECT_EQ(data.firstBet(50, 10), 5);
  EXPECT_EQ(data.firstBet(49, 10), 2);
  EXPECT_EQ(data.firstBet(19, 10), 1);
  data.m_RecoverData.m_iCurLineBet = 3;
  EXPECT_EQ(data.firstBet(50, 10), 2);
}

TEST(KestraneData, ScattersCountUpToTheFirstGap) {
  Ksn_GameData data;
  data.m_vecReelFace = {11, 1, 11, 2, 11, 3, 0, 4, 5, 11, 6, 7, 8, 9, 10};
  // Reels are counted, not symbols: reels 0 and 1 hold three scatters, reel 2 none, so cell 9 on
  // reel 3 is out.
  EXPECT_EQ(data.scatterRun(), 2);
  EXPECT_TRUE(data.isRunScatter(4));
  EXPECT_FALSE(data.isRunScatter(9));
}

}  // namespace
}  // namespace Kestrane
