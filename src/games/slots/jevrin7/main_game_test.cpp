/*
 * Plays scripted spins against the game's local server and reads the results off the screen.
 */
#include <gtest/gtest.h>

#include "games/slots/common/test/local_slot.h"
#include "games/slots/jevrin7/rules/records.h"

namespace {

struct Jevrin7 : testing::Test, LocalSlot {
  Jevrin7() : LocalSlot("jevrin7") {}
};

TEST_F(Jevrin7, ASymbolShowsItsWinBeforeTheLastReelRests) {
  spin(1);
  d.until([this] { return d.sees("Reels/Cell 2/Win"); });
  EXPECT_EQ(d.read("Reels/Cell 2/Win"), "200");
  EXPECT_FALSE(reels.isSpinFinish());
  EXPECT_FALSE(d.sees("Reels/Cell 1/Win"));
}

TEST_F(Jevrin7, FreeWinsAreTripledAndBonusSymbolsWinMoreSpins) {
  spin(Jevrin7_Protocol::kFreeAgainKey);
  d.until([this] { return d.canTap("MainGroup/Start"); });
  d.tap("MainGroup/Start");
  d.until([this] { return d.sees("Free Games/Triple"); });
  // The scripted spin wins 5 on this cell, which is then raised to 15.
  EXPECT_EQ(d.read("Reels/Cell 4/Win"), "5");
  d.until([this] { return d.read("Reels/Cell 4/Win") == "15"; }, 3);
  playOut();
  // Seven free games from the main spin and ten more from the first of them.
  EXPECT_EQ(round.play.m_iFreeGameRunCnt, 17);
}

}  // namespace
