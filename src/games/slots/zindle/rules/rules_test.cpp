#include <gtest/gtest.h>

#include "framework/game/core/command_type.h"
#include "games/slots/zindle/rules/gold.h"
#include "games/slots/zindle/rules/records.h"

namespace zindle {
namespace {

TEST(ZindleRules, GoldFallsFromTheTopOnly) {
  const slot::Face one{0, 5, 10, 5, 0, 0, 6, 6, 6, 7, 7, 7, 8, 8, 8}, two{0, 5, 10, 5, 0, 0, 0, 0, 6, 7, 7, 7, 8, 8, 8};
  EXPECT_TRUE(goldFalls(one, false).empty());
  EXPECT_EQ(goldFalls(one, true), std::vector{0});
  EXPECT_EQ(goldFalls(two, false), (std::vector{0, 6}));
  EXPECT_EQ(goldFalls(two, true), std::vector{0});  // the other reel is a bat's
  EXPECT_EQ(batReels(two), std::vector{2});
  EXPECT_EQ(changed(two, false), (slot::Face{0, 0, 0, 5, 0, 0, 0, 0, 0, 7, 7, 7, 8, 8, 8}));
}

TEST(ZindleRules, LinesCountFromEitherSide) {
  EXPECT_EQ(fa::cellsOfWin(5, 5), (std::vector{0, 3, 7, 9, 12}));
  EXPECT_EQ(fa::cellsOfWin(6, 4), (std::vector{2, 5, 7, 11}));
  EXPECT_EQ(fa::cellsOfWin(14, 3), (std::vector{7, 9, 12}));
}

TEST(ZindleRules, ASpinIsReadFromItsBytes) {
  Va2::Common::Command reply = commandOf(Zindle_Protocol::ZD_G2U_MAIN_SPIN_ACK);
  for (const int byte : {5, 1, 0,  10, 1, 0, 200, 0, 1, 0, 16, 39, 0, 0, 1,  0, 3, 1,
                         0, 7, 16, 39, 0, 0, 0,   0, 0, 0, 16, 39, 0, 0, 20, 0, 0, 0})
    reply.WriteObject(uint8_t(byte));
  reply.ResetContentPosition();
  const auto spin = reply.ReadObject<Zindle_Spin>();
  EXPECT_EQ(spin.mStatusNext, Zindle_Protocol::GAME_STU_MUSTJPGAME);
  EXPECT_EQ(spin.mWins.mLineOdds, std::vector<uint16_t>{200});
  EXPECT_EQ(spin.mWins.mLineSymbol, std::vector<uint8_t>{7});
  EXPECT_EQ(spin.mTotalGameWin, 10000);
  EXPECT_EQ(spin.mMainHitFGTimes, 20);
}

}  // namespace
}  // namespace zindle
