// Where Lisbrook differs from Marquell.
#include <gtest/gtest.h>

#include "games/slots/common/shells/rules/records.h"
#include "games/slots/common/test/local_slot.h"

namespace {

using namespace shells;

// Entries run down one reel after another, three to a reel: 0 to 2 are the first, 3 to 5 the
// second.
struct Lisbrook : testing::Test, LocalSlot {
  const slot::Face plain{0, 6, 2, 1, 7, 3, 4, 8, 5, 2, 9, 0, 3, 10, 1};
  Lisbrook() : LocalSlot("lisbrook/Lisbrook_new") {}
};

TEST_F(Lisbrook, TheLastReelsWaitBehindMoreThanTwoScattersToo) {
  constexpr double kWait = 3.3;
  slot::Face face = plain;
  const double usual = secondsToStopOn(face);
  // Scatters lie on the first three reels. The third reel waits behind two, the fourth and fifth
  // behind three, which makes three waits.
  face[1] = face[4] = face[7] = Scatter;
  EXPECT_NEAR(secondsToStopOn(face), usual + 3 * kWait, 0.3);
  face[4] = face[7] = 1;
  // Now they lie on the first and fourth reels, so the fifth alone has two before it and there is
  // one wait.
  face[10] = Scatter;
  EXPECT_NEAR(secondsToStopOn(face), usual + kWait, 0.3);
}

TEST_F(Lisbrook, AllLinesComeAtOnceAndThenOneByOne) {
  d.tap("MainGroup/Spin");
  answer(MAIN_SPIN,
         MainSpinAck{
             .m_iTotalWin = 30, .m_vecReelFace = plain, .m_vecWinLineInfo = {{0, 20, {1, 4, 7}}, {1, 10, {0, 3, 6}}}});
  ASSERT_TRUE(asks(MAIN_SETTLE));
  answer(MAIN_SETTLE, int32_t(MAINGAME));
  // Entry 1 of the first line is Cell 2 and entry 0 of the second is Cell 1. Seeing both frames
  // means that both lines are up together.
  ASSERT_TRUE(d.until([this] { return d.sees("Reel 1/Cell 2/Frame"); }, 5));
  EXPECT_TRUE(d.sees("Reel 1/Cell 1/Frame"));
  const double from = Clock::now();
  reach(SlotRound::WAIT_SPIN_CLICK);
  EXPECT_NEAR(Clock::now() - from, 1, 0.3);
  ASSERT_TRUE(d.until([this] { return !d.sees("Reel 1/Cell 1/Frame"); }, 5));
  EXPECT_TRUE(d.sees("Reel 1/Cell 2/Frame"));
  // Still measured from the first sight of the frames: the player may spin at the same moment as
  // the lines begin to take turns.
  EXPECT_NEAR(Clock::now() - from, 1, 0.3);
}

TEST_F(Lisbrook, AnItemCountsWhenItHasArrived) {
  receive(commandOf(JOIN_LOBBY_COMPLETE, 0,
                    JoinData{.m_themeSetting = {.m_vecBetLevel = {0}, .m_pjpLevel = {{100, 50}, {200, 100}}},
                             .m_recoverData = {.m_iState = BONUSGAME,
                                               .m_cRemainingFreeTimes = 8,
                                               .m_cRemainingBonusTimes = 2,
                                               .m_iFreeExtraOdds = 2,
                                               .m_vecReelFace = plain}}));
  ASSERT_TRUE(d.until([this] { return d.canTap("Shell 2/Touch"); }, 10));
  d.tap("Shell 2/Touch");
  ASSERT_TRUE(asks(BONUS_SPIN));
  // Shell and item count from 0: shell 1 is "Shell 2", and item 0 in Lisbrook's list is "7".
  answer(BONUS_SPIN, BounsSpinAck{BONUSGAME, 1, 0});
  ASSERT_TRUE(asks(BONUS_SETTLE));
  EXPECT_EQ(d.read("Shell 2/Item"), "7");
  // The shell is open, but its item is still flying, so the counter keeps the recovered 8. After
  // the flight it reads 8 + 7 = 15, and the multiplier stays at 2 because this item adds spins.
  EXPECT_EQ(d.read("Spins/Number"), "8");
  d.run(2);
  EXPECT_EQ(d.read("Spins/Number"), "15");
  EXPECT_EQ(d.read("Multiplier/Number"), "x2");
}

}  // namespace
