// Marquell, and with it what the slots with shells share.
#include <gtest/gtest.h>

#include "engine/scene/scene.h"
#include "games/slots/common/rules/lines.h"
#include "games/slots/common/shells/pick.h"
#include "games/slots/common/shells/win_show.h"
#include "games/slots/common/test/local_slot.h"

namespace {

using namespace shells;

// Each test starts from a finished join with a plain face; a test that needs another state simply
// joins again.
struct Marquell : testing::Test, LocalSlot {
  static constexpr int32_t kFirst = 5, kPeriod = 7;
  const slot::Face plain{0, 6, 2, 1, 7, 3, 4, 8, 5, 2, 9, 0, 3, 10, 1};
  Marquell() : LocalSlot("marquell") { join({.m_vecReelFace = plain}); }

  void join(const RecoverData& recovery) {  // bets cost nothing: without a session there is no money
    receive(commandOf(JOIN_LOBBY_COMPLETE, 0,
                      JoinData{.m_themeSetting = {.m_vecBetLevel = {0}, .m_pjpLevel = {{100, 50}, {200, 100}}},
                               .m_iIniCommandCnt = kFirst,
                               .m_iResetCommandCnt = kPeriod,
                               .m_recoverData = recovery}));
  }
};

TEST(ShellRecords, AreReadFromTheirBytes) {
  GameLink::Command reply = commandOf(MAIN_SPIN);
  for (const int byte :
       {1, 0, 0, 0, 44, 1, 0, 0, 200, 0, 0, 0, 8, 0, 0, 0, 1, 0, 4, 2, 0, 12, 3, 1, 0, 24, 100, 0, 0, 0, 2, 0, 1, 14})
    reply.WriteObject(uint8_t(byte));
  // Reading starts where the position stands, so it has to go back to the beginning after the
  // writing.
  reply.ResetContentPosition();
  const auto ack = reply.ReadObject<MainSpinAck>();
  EXPECT_EQ(ack.m_iState, BONUSGAME);
  EXPECT_EQ(ack.m_iTotalWin, 300);
  EXPECT_EQ(ack.m_iScatterWin, 200);
  EXPECT_EQ(ack.m_iBaseSpinesNum, 8);
  EXPECT_EQ(ack.m_vecReelFace, (slot::Face{12, 3}));
  EXPECT_EQ(ack.m_vecWinLineInfo.at(0).m_cLineIndex, 24);
  EXPECT_EQ(ack.m_vecWinLineInfo.at(0).m_vecWinPos, (std::vector<uint8_t>{1, 14}));
}

TEST_F(Marquell, TheDrawnLinesAreThoseThatPay) {
  // Vectors are compared in order, so a line drawn correctly but in the wrong place fails too.
  EXPECT_EQ(scene::one<PayLines>()->m_vecLine,
            std::vector<std::string>(std::begin(slot::kTwentyFiveLines), std::end(slot::kTwentyFiveLines)));
}

TEST_F(Marquell, AReelWaitsBehindExactlyTwoScatters) {
  constexpr double kWait = 3.4;
  slot::Face face = plain;
  const double usual = secondsToStopOn(face);
  face[1] = face[4] = Scatter;
  // With scatters on the first two reels, the third, fourth and fifth each have exactly two before
  // them: three waits.
  EXPECT_NEAR(secondsToStopOn(face), usual + 3 * kWait, 0.3);
  face[7] = Scatter;
  // A third scatter on the third reel leaves that reel waiting behind two, but the last two now
  // stand behind three and do not wait.
  EXPECT_NEAR(secondsToStopOn(face), usual + kWait, 0.3);
}

TEST_F(Marquell, AChargeThatFailsStopsTheReelsOnItsFace) {
  // The reversed face differs from the one on the reels, so the test cannot pass by leaving them
  // as they were.
  slot::Face unlike = plain;
  std::ranges::reverse(unlike);
  d.tap("MainGroup/Spin");
  receive(commandOf(CHARGE_FAILED, 0, ChargeFailedAck{-5, 100, 0, unlike}));
  EXPECT_TRUE(tells("You do not have enough credits.\n(ERR_NUM_PLAYER_MONEY_NOT_ENOUGH_BET)"));
  d.run(2);
  EXPECT_EQ(round.step(), SlotRound::WAIT_SPIN_CLICK);
  EXPECT_TRUE(shows(unlike));
  // The spin that failed has not moved the count from its first value.
  EXPECT_EQ(round.Link->count.now, kFirst);
}

// At leisure at first: the player may spin again long before the second line has had its turn.
TEST_F(Marquell, LinesGoOnWhileThePlayerMaySpin) {
  d.tap("MainGroup/Spin");
  answer(MAIN_SPIN,
         MainSpinAck{
             .m_iTotalWin = 30, .m_vecReelFace = plain, .m_vecWinLineInfo = {{0, 20, {1, 4, 7}}, {3, 10, {0, 4, 8}}}});
  ASSERT_TRUE(asks(MAIN_SETTLE));
  answer(MAIN_SETTLE, int32_t(MAINGAME));
  ASSERT_TRUE(d.until([this] { return d.sees("Line Win/Amount"); }, 5));
  const double from = Clock::now();
  reach(SlotRound::WAIT_SPIN_CLICK);
  // The round is free after 1.5 s, while the first line with its 20 is still shown.
  EXPECT_NEAR(Clock::now() - from, 1.5, 0.2);
  EXPECT_EQ(d.read("Line Win/Amount"), "20");
  ASSERT_TRUE(d.until([this] { return d.read("Line Win/Amount") == "10"; }, 5));
  // Measured from the same start: the first line has its full 4 s although the player could have
  // spun since 1.5 s.
  EXPECT_NEAR(Clock::now() - from, 4, 0.2);
  d.tap("MainGroup/Spin");
  // No time passes between the tap and this check, so the amount must go at once.
  EXPECT_FALSE(d.sees("Line Win/Amount"));
}

TEST_F(Marquell, WhoComesBackBetweenTwoPicksHasOneMore) {
  // One pick is already made. Places and items count from 0, so place 3 is "Shell 4" and item 2 in
  // Marquell's list is "7".
  join({.m_iState = BONUSGAME,
        .m_cRemainingFreeTimes = 12,
        .m_cBonusSelectLoc = 3,
        .m_cBonusSelectItem = 2,
        .m_cRemainingBonusTimes = 1,
        .m_iFreeExtraOdds = 2,
        .m_vecReelFace = plain});
  ASSERT_TRUE(d.until([this] { return d.canTap("Shell 1/Touch"); }, 10));
  EXPECT_EQ(d.read("Shell 4/Item"), "7");
  EXPECT_FALSE(d.canTap("Shell 4/Touch"));
  d.tap("Shell 1/Touch");
  ASSERT_TRUE(asks(BONUS_SPIN));
  // The last pick is used up as soon as it is asked for, before the answer has come.
  EXPECT_FALSE(d.canTap("Shell 2/Touch"));
  answer(BONUS_SPIN, BounsSpinAck{BONUSGAME, 0, 0});
  ASSERT_TRUE(asks(BONUS_SETTLE));
  answer(BONUS_SETTLE, int32_t(FREEGAME));
  ASSERT_TRUE(d.until([this] { return d.canTap("Card/Go"); }, 10));
  // The recovered 12 spins stay, as the second pick is item 0, "x5". It adds to the multiplier: 2
  // + 5 = 7.
  EXPECT_EQ(d.read("Card/Total 1"), "12");
  EXPECT_EQ(d.read("Card/Total 2"), "7");
  std::string missed;
  for (const char* shell : {"Shell 2/Item", "Shell 3/Item", "Shell 5/Item"}) missed += d.read(shell);
  std::ranges::sort(missed);
  // Which missed item lies in which shell is left open, so the characters of all three are joined
  // and sorted before comparing.
  EXPECT_EQ(missed, "01158x");  // x8, 10 and 15, wherever they lie

  d.tap("Card/Go");
  ASSERT_TRUE(asks(FREE_SPIN));
  // The first free spin has been asked for, so one of the 12 is gone.
  EXPECT_EQ(d.read("Left/Number"), "11");
  EXPECT_EQ(d.read("Free/Multiplier/Number"), "7x");
}

}  // namespace
