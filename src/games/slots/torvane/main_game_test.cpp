/*
 * Plays rounds with the server's answers written by hand, so that a test decides the faces, wins
 * and statuses. Torvane takes one spin up to its settlement; TorvaneFree adds the choice of a lady
 * and the answers to her spins. The helpers wait until the game asks before they answer, so their
 * order is that of the protocol: choose(), then answerFree() and settleFree() in turn.
 */
#include "games/slots/torvane/main_game.h"
#include "app/config/refusal.h"

#include <gtest/gtest.h>

#include "engine/scene/scene.h"
#include "games/slots/common/test/local_slot.h"
#include "games/slots/torvane/rules/local_server.h"

namespace {

using namespace torvane;
using enum uncounted::Protocol::Command;

struct Torvane : testing::Test, LocalSlot {
  // Entries run reel by reel, three to a reel, so 4 is the middle of the second reel and 9 the
  // first of the fourth.
  const std::vector<int32_t> plain{1, 2, 3, 4, 5, 6, 7, 2, 2, 0, 8, 1, 6, 9, 5};
  Torvane() : LocalSlot("torvane") {
    round.Link->localServer()->replied = [](GameLink::Command&) {};  // the tests answer
  }

  void spinOn(SpinAck ack) {
    d.tap("SlotBar/SpinBtn");
    reach(SlotRound::WAIT_SPIN_ACK);
    receive(commandOf(G2U_SPIN_ACK, 0, ack));
    // The request shows that the ack has been taken. The settlement then repeats the ack's status,
    // as both go through takeNext() and the later one counts.
    ASSERT_TRUE(asks(U2G_SPIN_SETTLE_REQ));
    receive(commandOf(G2U_SPIN_SETTLE_ACK, 0, ack.m_iNextStatus));
  }
  std::string win() { return d.read("SlotBar/Win/Label"); }
  bool holds(int entry) {
    // The names count from 1: entry 6 is Wild 1 of Reel 3.
    return d.sees(text::format("Main/Reels/Over the Reels/Held/Reel {0}/Wild {1}", {entry / 3 + 1, entry % 3 + 1}));
  }
};

TEST_F(Torvane, RedJarsAreOpenedBeforeTheJarsPay) {
  SpinAck ack{.m_iTotalWin = 60, .m_iScatterNum = 3, .m_iScatterWin = 60, .m_cStrike = 1, .m_vecMainReelFace = plain};
  ack.m_vecMainReelFace[4] = ack.m_vecMainReelFace[12] = RED_SCATTER;
  ack.m_vecStrikeReelFace = plain;
  // Entry 7 holds no red jar but a plain 2, so the strike has to change it along with 4 and 12.
  for (const size_t entry : {4, 7, 12}) ack.m_vecStrikeReelFace[entry] = SCATTER;
  spinOn(ack);
  ASSERT_TRUE(d.until([this] { return d.sees("Main/Strike/Blow 5"); }, 10));
  // The blows for entries 4 and 12 are named from 1. The new face comes with the last of them,
  // hence no SCATTER now and three after Blow 13.
  EXPECT_EQ(reels.count(SCATTER), 0);
  d.run(0.05);
  d.picture("torvane_knock.png");
  ASSERT_TRUE(d.until([this] { return d.sees("Main/Strike/Blow 13"); }, 10));
  EXPECT_EQ(reels.count(SCATTER), 3);
  // Still 0, as conclude() tells the win when showJars() has ended.
  EXPECT_EQ(win(), "0");
  reach(SlotRound::WAIT_SPIN_CLICK);
  EXPECT_EQ(win(), "60");
  EXPECT_EQ(d.read("Message/Window/Frame/Text"), "You won a total of 60");
}

TEST_F(Torvane, ALinesWordsGoWithTheLines) {
  const auto says = [this](std::string_view words) { return d.read("Message/Window/Frame/Text") == words; };
  spinOn({.m_iTotalWin = 20, .m_vecMainReelFace = plain, .m_vecWinLine = {{3, 20, {1, 1, 1, 0, 0}}}});
  ASSERT_TRUE(d.until([&] { return says("You won 20 on line 4"); }, 10));
  reach(SlotRound::WAIT_SPIN_CLICK);
  d.run(0.1);
  d.tap("TopBar/InfoBtn");
  // The hint is delayed by 8 seconds, so a limit of 10 leaves room for it.
  EXPECT_TRUE(d.until([&] { return says("Press Spin To Start"); }, 10));
}

// --- free games

struct TorvaneFree : Torvane {
  void choose(std::string lady) {
    SpinAck ack{.m_iNextStatus = FreeGame, .m_vecMainReelFace = plain};
    ack.m_vecMainReelFace[4] = VINES_WILD;
    ack.m_vecMainReelFace[9] = ATHENA_WILD;
    spinOn(ack);
    ASSERT_TRUE(d.until([&] { return d.canTap("Main/Ladies/" + lady + "/Touch"); }, 20));
    d.run(1.5);
    d.picture("torvane_choose.png");
    d.tap("Main/Ladies/" + lady + "/Touch");
    ASSERT_TRUE(asks(U2G_FREEGAME_START_REQ));
    receive(commandOf(G2U_FREEGAME_START_ACK, 0, int32_t(FreeGameing), kFreeTimes));
  }
  void answerFree(Level level, int32_t left, std::vector<int32_t> face, int32_t space, std::vector<int32_t> stays) {
    ASSERT_TRUE(asks(U2G_FREEGAME_SPIN_REQ));
    receive(commandOf(
        G2U_FREEGAME_SPIN_ACK, 0,
        FreeSpinAck{FreeGameing, left, int8_t(level), 20, 20, 20, space, stays, face, {{0, 20, {1, 1, 1, 0, 0}}}}));
  }
  void settleFree(int32_t status = FreeGameing) {
    ASSERT_TRUE(asks(U2G_FREEGAME_SETTLE_REQ));
    receive(commandOf(G2U_FREEGAME_SETTLE_ACK, 0, status));
  }
};

TEST_F(TorvaneFree, AthenasWildsStrikeDownAndStayWhileTheServerSaysSo) {
  choose("Athena");
  std::vector<int32_t> face = plain, stays(slot::kCells);
  face[1] = face[6] = face[9] = face[10] = face[11] = ATHENA_WILD;
  // Of the five wilds just the one at 6 is to stay, which is why the next spin holds 6 and not 1.
  stays[6] = 1;
  answerFree(Athena, 5, face, 0, stays);
  ASSERT_TRUE(d.until([this] { return holds(1) && holds(6); }, 5));
  d.picture("torvane_athena.png");
  EXPECT_EQ(reels.isSpinFinish(), false);
  settleFree();
  EXPECT_FALSE(holds(1) || holds(6)) << "the reels show them now";
  EXPECT_EQ(reels.count(ATHENA_WILD), 5);
  ASSERT_TRUE(asks(U2G_FREEGAME_SPIN_REQ));
  EXPECT_TRUE(holds(6));
  EXPECT_FALSE(holds(1));
  EXPECT_EQ(d.read("Free Counter/Played"), "2");
  EXPECT_TRUE(d.sees("Main/Ladies/Athena/Lady"));
  EXPECT_FALSE(d.sees("Main/Ladies/Vines/Lady"));
}

TEST_F(TorvaneFree, TheSingleVinesWildClimbs) {
  choose("Vines");
  std::vector<int32_t> face = plain;
  face[3] = face[4] = face[5] = face[9] = VINES_WILD;
  answerFree(Vines, 5, face, 9, {});
  settleFree();
  d.run(0.5);
  d.picture("torvane_vines.png");
  ASSERT_TRUE(asks(U2G_FREEGAME_SPIN_REQ));
  EXPECT_TRUE(holds(9));
  std::swap(face[9], face[11]);
  // Follows one object under its first name, since climbing moves it rather than showing another.
  // From entry 9 to 11 is two rows, so 280 makes 140 a row.
  const auto height = [] { return scene::find("Main/Reels/Over the Reels/Held/Reel 4/Wild 1")->pos().y; };
  const float from = height();
  answerFree(Vines, 4, face, 11, {});
  d.run(1.2);
  EXPECT_NEAR(height(), from - 280, 1);
  settleFree();
  // With 1 left isLastSpin() holds, so the settlement handler turns FreeGameing into MainGame.
  answerFree(Vines, 1, face, 11, {});
  settleFree();  // the server may still speak of free games: none are left
  ASSERT_TRUE(d.until([this] { return d.canTap("SlotBar/TakeBtn"); }, 30));
  d.tap("SlotBar/TakeBtn");
  reach(SlotRound::WAIT_SPIN_CLICK);
  EXPECT_TRUE(d.sees("Main/Ladies/Vines/Lady")) << "until the next spin";
}

TEST_F(TorvaneFree, APlayerWhoComesBackFindsTheWildsThatStay) {
  std::vector<int32_t> face = plain, stays(slot::kCells);
  face[1] = face[6] = face[9] = face[10] = face[11] = ATHENA_WILD;
  stays[6] = 1;
  const auto join = [&](RecoverStatus status, Level level) {
    receive(commandOf(G2U_JOIN_LOBBY_COMPLETE, 0, ThemeSettings{.m_iMaxGate = 100'000, .m_vecLineBetRange = {1, 2}},
                      GameSettings{}, RecoverData{status, 0, face, 2, kLines, 40, 30, 50, 3, level, 0, stays},
                      std::vector<int32_t>{}, ReelInfo{}, 0));
  };
  join(RecoverFreeGame, Athena);
  ASSERT_TRUE(d.until([this] { return d.canTap("SlotBar/StartBtn"); }, 5));
  EXPECT_TRUE(holds(6) && !holds(1));
  EXPECT_EQ(win(), "80");
  d.tap("SlotBar/StartBtn");
  ASSERT_TRUE(asks(U2G_FREEGAME_SPIN_REQ));
  EXPECT_EQ(d.read("Free Counter/Played"), "3");

  // This join has no level, so freeGames() begins with the choice instead of going on.
  join(RecoverFreeStart, NoLevel);
  EXPECT_TRUE(d.until([this] { return d.canTap("Main/Ladies/Vines/Touch"); }, 20));
  EXPECT_FALSE(d.canTap("SlotBar/SpinBtn"));
}

TEST_F(Torvane, ARefusedChargeStopsTheReelsOnItsFace) {
  d.tap("SlotBar/SpinBtn");
  reach(SlotRound::WAIT_SPIN_ACK);
  // Comes in place of the spin ack, while the game waits for one. The code -11 has a name in
  // ErrorCode, so errorText() gives the text for that name.
  receive(commandOf(kChargeFailed, 0, ChargeFailed{-11, 20, 5, plain}));
  d.run(2);
  EXPECT_TRUE(tells(refusalText("CHARGE_FAILED_INSUFFICIENT_CREDIT", -11)));
  EXPECT_TRUE(shows({plain.begin(), plain.end()}));
  EXPECT_EQ(round.step(), SlotRound::WAIT_SPIN_CLICK);
}

}  // namespace
