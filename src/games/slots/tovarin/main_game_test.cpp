/*
 * Plays whole rounds against the local server and checks what the player sees. The fixture picks a
 * kind of result, taps the spin button and waits until the spin is requested; each test then
 * follows the reels, the win label, the medals or the banners. Results of one kind come in a fixed
 * order, so the expected numbers are sums of the lines written in the local server's tables. Two
 * tests hand in commands of their own to get a face or a refusal that those tables lack.
 */
#include <gtest/gtest.h>

#include "games/slots/common/test/local_slot.h"
#include "games/slots/tovarin/main_game.h"
#include "games/slots/tovarin/rules/local_server.h"

namespace {

using plexaslib::GameErrorCode;
using enum uncounted::Protocol::Command;
using enum Tovarin_Protocol::Symbol;

struct Tovarin : testing::Test, LocalSlot {
  Tovarin_LocalSever& server = dynamic_cast<Tovarin_LocalSever&>(*round.Link->localServer());
  Tovarin() : LocalSlot("tovarin") {}

  void spinFor(Tovarin_LocalSever::TestState result) {
    // Set just before the tap, because a round at rest puts the next kind of its own walk here.
    server.m_iShowWin = result;
    d.step(2);
    d.tap("SlotBar/SpinBtn");
    reach(SlotRound::WAIT_SPIN_ACK);
  }
  std::string win() { return d.read("SlotBar/Win/Label"); }
};

TEST_F(Tovarin, ArrowsTurnCellsWildShotByShotBeforeTheLinesPay) {
  // The first arrow result pays 20 + 7 + 5 + 7 = 39; the next two have no lines.
  for (const char* total : {"39", "0", "0"}) {
    spinFor(Tovarin_LocalSever::GoldArrow);
    reach(SlotRound::WAIT_SPIN_CLICK);
    EXPECT_EQ(win(), total);
  }
  spinFor(Tovarin_LocalSever::GoldArrow);  // two shots
  // Counts nothing until the reels have stopped, so that symbols passing by are not taken for
  // wilds.
  const auto wilds = [this] { return reels.isSpinFinish() ? reels.count(MAIN_SYMBOL_WILD) : 0; };
  // The fourth result marks four cells with shot 1 and three with shot 2, beside the wild on the
  // last reel: 5 wilds, then 8.
  ASSERT_TRUE(d.until([&] { return wilds() == 1 + 4; }, 20)) << "one had landed";
  d.picture("tovarin_shot.png");
  ASSERT_TRUE(d.until([&] { return wilds() == 1 + 7; }, 5));
  reach(SlotRound::WAIT_SPIN_CLICK);
  EXPECT_EQ(win(), "127");
}

TEST_F(Tovarin, TheLinesMayBeSkippedAfterTheirFirstMoment) {
  spinFor(Tovarin_LocalSever::TotalBet10);
  reach(SlotRound::WAIT_SPIN_CLICK);
  spinFor(Tovarin_LocalSever::TotalBet10);
  // The second result of this kind pays 2 and 20. At 2 the first line has been counted; 0.6
  // seconds then outlast the half second without skipping, and the tap brings the full 22 at once.
  ASSERT_TRUE(d.until([this] { return win() == "2"; }, 20));
  d.run(0.6);
  d.tap("SlotBar/SpinBtn");
  d.step(2);
  EXPECT_EQ(win(), "22");
}

// Two scatters on the first four reels: a stop leaves the last one turning, and a second one ends that.
TEST_F(Tovarin, TheLastReelWaitsForTheThirdScatter) {
  // Reel by reel, three cells each: the scatters, 9, are on top of reels 0 and 2, and the last
  // reel has none.
  const std::vector<int32_t> face{9, 3, 4, 5, 6, 7, 9, 3, 4, 5, 6, 7, 8, 3, 4};
  for (const bool isPressedTwice : {false, true}) {
    d.tap("SlotBar/SpinBtn");
    reach(SlotRound::WAIT_SPIN_ACK);
    receive(commandOf(G2U_SPIN_ACK, 0, pX21_SpinAck{0, 0, face, face, {}}));
    d.run(0.5);
    d.tap("SlotBar/SpinBtn");
    d.run(2);
    for (int reel = 0; reel < slot::kReels; ++reel) EXPECT_EQ(reels.isSpinning(reel), reel == 4) << reel;
    if (isPressedTwice) d.tap("SlotBar/SpinBtn");
    d.run(1);
    EXPECT_EQ(reels.isSpinFinish(), isPressedTwice);
    ASSERT_TRUE(d.until([this] { return reels.isSpinFinish(); }, 5));
    receive(commandOf(G2U_SPIN_SETTLE_ACK, 0, 0));
    reach(SlotRound::WAIT_SPIN_CLICK);
  }
}

TEST_F(Tovarin, AFreeGameCascadesAndItsWholeWinHasABanner) {
  spinFor(Tovarin_LocalSever::FreeGame);
  ASSERT_TRUE(d.until([this] { return d.canTap("SlotBar/StartBtn"); }, 60));
  d.run(1);
  d.picture("tovarin_announced.png");
  d.tap("SlotBar/StartBtn");
  const auto medals = [this] {
    int won = 0;
    for (const char* each : {"Panel 1/Medal 1", "Panel 2/Medal 1", "Panel 2/Medal 2", "Panel 3/Medal 1",
                             "Panel 3/Medal 2", "Panel 3/Medal 3"})
      won += d.sees("Medals/" + std::string(each) + "/Won");
    return won;
  };
  ASSERT_TRUE(d.until([&] { return medals() == 3; }, 60));
  // The first spin pays 3 + 8 + 3 = 14, the steps of the second 470, 50 and 25, which makes 559.
  EXPECT_EQ(win(), "559") << "14 of the first spin, and three steps of the second";
  d.run(0.8);
  d.picture("tovarin_medals.png");
  EXPECT_GT(reels.count(MAIN_SYMBOL_WILD_TOVARIN) + reels.count(MAIN_SYMBOL_WILD_LITTLE_JOHN), 0);
  ASSERT_TRUE(d.until([&] { return medals() == 6; }, 60));
  ASSERT_TRUE(d.until([this] { return d.sees("Banners/Stage/Banner 1"); }, 120));
  reach(SlotRound::WAIT_SPIN_CLICK);
  EXPECT_EQ(round.step(), SlotRound::WAIT_SPIN_CLICK);
}

TEST_F(Tovarin, ARefusedSpinStopsTheReelsAndIsTold) {
  d.tap("SlotBar/SpinBtn");
  // The refusal comes in place of a spin's answer, so the reels have no face to stop on but must
  // still come to rest.
  receive(commandOf(G2U_CHARGE_FAILED, -11));
  d.run(2);
  EXPECT_TRUE(reels.isSpinFinish());
  EXPECT_TRUE(tells(GameErrorCode::GetMsg(GameErrorCode::BET_ERROR_DATA) + "(# -11 )"));
}

}  // namespace
