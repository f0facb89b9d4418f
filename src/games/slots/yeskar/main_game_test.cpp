/*
 * Plays whole rounds of Yeskar against scripted answers and checks what the screen and the reels
 * then show. A test spins, hands in the server's answer with stopOn, and lets settle or spinFree
 * answer the requests that the game sends by itself. The order matters: each helper first waits
 * for or checks the state or request that its answer belongs to. Faces hold 15 entries, three to a
 * reel, so entry 4 is the middle of the second reel.
 */
#include "games/slots/yeskar/main_game.h"

#include <gtest/gtest.h>

#include "engine/scene/scene.h"
#include "games/slots/common/reels/symbol_ctrl.h"
#include "games/slots/common/test/local_slot.h"
#include "games/slots/yeskar/rules/deck.h"

namespace {

using enum Yeskar_Protocol::Command;
using enum Yeskar_Protocol::GameState;
using enum Yeskar_Protocol::Symbol;
using Face = std::vector<int32_t>;

// The base for the other faces: it has no wild, bomb or scatter, so a test's special symbols are
// just the ones it puts in.
const Face kNothing{4, 7, 9, 8, 5, 10, 6, 9, 7, 10, 8, 4, 5, 7, 6};

struct Yeskar : testing::Test, LocalSlot {
  Yeskar() : LocalSlot("yeskar") {}

  // Ends with the round waiting for the spin's answer, so that stopOn or a refusal can follow
  // directly.
  void spin() {
    d.step(2);
    d.tap("SlotBar/SpinBtn");
    reach(SlotRound::WAIT_SPIN_ACK);
  }
  void stopOn(const Face& face, pX44_SpinAck ack = {}) {
    ack.m_iFirstReelFace = face;
    // Without a second face the spin has no bombs to show, and the reels keep the face on which
    // they stopped.
    if (ack.m_iSecondReelFace.empty()) ack.m_iSecondReelFace = face;
    receive(commandOf(Yeskar_G2U_MAIN_SPIN_ACK, 0, ack));
  }
  // The state passed here decides where the round goes next: the main game by default, or the free
  // games. ASSERT_TRUE returns from the function it stands in, which is why these helpers are
  // void.
  void settle(int32_t state = GAME_STU_MAINGAME) {
    ASSERT_TRUE(asks(Yeskar_U2G_MAIN_SETTLE_REQ));
    receive(commandOf(Yeskar_G2U_MAIN_SPIN_SETTLE_ACK, 0, state));
  }
  // One free spin with its settlement. The spin's answer names the free game as next state even
  // when none remain; the settlement is what sends the round back, at remaining 0.
  void spinFree(int32_t remaining, const Face& face, int32_t win = 0) {
    ASSERT_TRUE(asks(Yeskar_U2G_FREEGAME1_SPIN_REQ));
    receive(commandOf(Yeskar_G2U_FREEGAME1_SPIN_ACK, 0,
                      pX44_FreeSpinAck{GAME_STU_FREEGAME, remaining, win, win, win, face, {}}));
    ASSERT_TRUE(asks(Yeskar_U2G_FREEGAME1_SETTLE_REQ));
    receive(
        commandOf(Yeskar_G2U_FREEGAME1_SETTLE_ACK, 0, int32_t(remaining > 0 ? GAME_STU_FREEGAME : GAME_STU_MAINGAME)));
  }
  int wildsOver() {  // the reels
    int count = 0;
    // Counts by name and activity, since the parent may hold other children, and the shape that
    // wilds are cloned from has the same parent.
    for (const Ref<Object>& part : eng::scene::find("Reels/Window/Wilds")->children())
      count += part->activeSelf() && part->name.starts_with("Wild");
    return count;
  }
};

TEST_F(Yeskar, BombsTurnTheirChainsWildBeforeTheLinesPayAndTheSpinIsSettled) {
  Face landed = kNothing, blown = kNothing;
  landed[4] = SYMBOL_BOMB;
  // The chain starts at the bomb itself, entry 4, and goes on to 7 and 8 on the third reel.
  for (const int entry : {4, 7, 8}) blown[size_t(entry)] = SYMBOL_WILD;
  spin();
  stopOn(landed, {.m_iTotalWin = 30,
                  .m_iBombNum = 1,
                  .m_iSecondReelFace = blown,
                  .m_iBomb1Seq = {4, 7, 8},
                  .m_WinLine = {{13, 20, {13, 11, 7}}, {2, 10, {2, 5, 8}}}});
  // The wilds must come one by one, in the order of the sequence; a face swapped in one go would
  // miss the counts 1 and 2.
  ASSERT_TRUE(d.until([this] { return reels.count(SYMBOL_WILD) == 1; }, 20));
  ASSERT_TRUE(d.until([this] { return reels.count(SYMBOL_WILD) == 2; }, 3));
  d.picture("yeskar_fuse.png");
  ASSERT_TRUE(d.until([this] { return reels.count(SYMBOL_WILD) == 3; }, 3));
  // The label has to wait for the settlement, even though the spin's answer already holds the win.
  EXPECT_EQ(d.read("SlotBar/Win/Label"), "0");
  settle();
  EXPECT_EQ(d.read("SlotBar/Win/Label"), "30");
  reach(SlotRound::WAIT_SPIN_CLICK);
}

// Two scatters on the first four reels: whoever stops them all, the last one turns on, and can be stopped only later.
TEST_F(Yeskar, TheLastReelListensForTheThirdScatter) {
  Face face = kNothing;
  // Entries 1 and 6 lie on the first and third reel, which makes exactly two before the last one.
  face[1] = face[6] = SYMBOL_SCATTER;
  spin();
  stopOn(face);
  // This second tap asks for the stop. The fourth reel obeys it, while the last one spins on and
  // the button is locked for a while.
  d.tap("SlotBar/SpinBtn");
  d.run(1);
  EXPECT_TRUE(reels.isSpinning(yeskar::kLastReel));
  EXPECT_FALSE(reels.isSpinning(yeskar::kLastReel - 1));
  EXPECT_FALSE(d.canTap("SlotBar/SpinBtn"));
  ASSERT_TRUE(d.until([this] { return d.canTap("SlotBar/SpinBtn"); }, 2));
  d.tap("SlotBar/SpinBtn");
  d.run(0.7);
  EXPECT_TRUE(reels.isSpinFinish());
  settle();
  reach(SlotRound::WAIT_SPIN_CLICK);
}

TEST_F(Yeskar, WildsOfTheFreeGameSlideDownARowASpin) {
  Face face = kNothing;
  // One scatter each on the first, third and fifth reel.
  face[1] = face[6] = face[13] = SYMBOL_SCATTER;
  spin();
  stopOn(face, {.m_iNextStatus = GAME_STU_FREEGAME});
  settle(GAME_STU_FREEGAME);
  ASSERT_TRUE(d.until([this] { return d.canTap("SlotBar/StartBtn"); }, 20));
  d.tap("SlotBar/StartBtn");
  Face free = kNothing;
  free[0] = free[4] = SYMBOL_WILD;  // the one on the first reel doesn't stay
  spinFree(14, free);
  EXPECT_EQ(wildsOver(), 1);
  // The wild of entry 4 has slid to 5, so the one dealt there adds none. Entry 9 is new, which
  // makes two.
  free = kNothing;
  free[5] = free[9] = SYMBOL_WILD;
  spinFree(13, free);
  EXPECT_EQ(wildsOver(), 2);
  EXPECT_GE(reels.face()[5], SYMBOL_A) << "below the wild that has slid there";
  EXPECT_LE(reels.face()[5], SYMBOL_J);
  d.picture("yeskar_wilds.png");
  // Now the wild at 5 falls off the bottom of its reel, and the one at 9 slides to 10, where the
  // new face has one too. One is left.
  free = kNothing;
  free[10] = SYMBOL_WILD;
  spinFree(0, free);
  EXPECT_EQ(wildsOver(), 1);
  ASSERT_TRUE(d.until([this] { return d.canTap("SlotBar/TakeBtn"); }, 20)) << "nothing was won, and a banner tells it";
  d.tap("SlotBar/TakeBtn");
  reach(SlotRound::WAIT_SPIN_CLICK);
  EXPECT_EQ(wildsOver(), 0);
  // Back in the main game the reels show the face that won the free games, not the last free one.
  EXPECT_TRUE(shows({face.begin(), face.end()}));
}

// The answer holds a negative result and no record, so there is no face to stop on. The reels must
// still come to rest, and the player is told why.
TEST_F(Yeskar, ARefusedSpinStopsTheReels) {
  spin();
  receive(commandOf(Yeskar_G2U_MAIN_SPIN_ACK, -11));
  d.run(2);
  EXPECT_TRUE(reels.isSpinFinish());
  EXPECT_TRUE(tells("Player Money Not Enough."));
}

// The recovered face has just two entries, and 99 is no symbol. The first is taken over, while the
// second cell keeps its picture and the join still completes.
TEST(YeskarJoin, WhatARecoveryLeavesOutStaysAsTheReelsHaveOpened) {
  eng::Driver d("yeskar");
  SlotRound& round = *eng::scene::one<SlotRound>();
  GameLink::Command join =
      commandOf(Yeskar_G2U_JOIN_LOBBY_COMPLETE, 0, pX44_ThemeSetting{.iLineBetRange = {1}}, pX44_GameSetting(),
                pX44_RecoverData{.iMainReelFace = {SYMBOL_SCATTER, 99}}, Slot_ReelInfo(), std::vector<int32_t>(), 0);
  join.ResetContentPosition();
  // Taken before the join is received, to compare with afterwards.
  const eng::Ref<eng::Picture> below = round.WheelMgr->cell(1).image().picture;
  round.Link->receive(join);
  EXPECT_EQ(round.WheelMgr->face().front(), SYMBOL_SCATTER);
  EXPECT_EQ(round.WheelMgr->cell(1).image().picture, below);
  EXPECT_EQ(round.step(), SlotRound::WAIT_SPIN_CLICK);
}

}  // namespace
