/*
 * Plays whole rounds on a local slot, with the test in the server's place. Each test taps the
 * buttons, sends answers with receive and uses until to wait for what the player would see.
 * Waiting for one state after another also proves their order, as a state that is skipped runs
 * into the time limit. Faces are written as the server sends them, each reel from the bottom,
 * while reels.face() has the top first.
 */
#include <gtest/gtest.h>

#include "games/slots/common/test/local_slot.h"
#include "games/slots/obrenth/rules/records.h"

namespace {

using enum uncounted::Protocol::Command;
using enum Obrenth_Protocol::Symbol;

struct Obrenth : testing::Test, LocalSlot {
  const std::vector<int32_t> plain{1, 6, 2, 3, 7, 4, 5, 8, 1, 2, 9, 3, 4, 6, 5};  // wins nothing; from below
  Obrenth() : LocalSlot("obrenth") {}

  std::string win() { return d.read("SlotBar/Win/Label"); }
};

// Lamps where the giant has struck, the lines one by one, and what the lamps pay last. Then the thief comes.
TEST_F(Obrenth, TheGiantStrikesBeforeTheLinesPay) {
  std::vector<int32_t> struck = plain;
  // The lowest cell of the first reel and the highest of the last, so the giant has two strikes to
  // make.
  struck[0] = struck[14] = SYMBOL_LAMP;
  d.tap("SlotBar/SpinBtn");
  receive(commandOf(G2U_SPIN_ACK, 0,
                    pX12_SpinAck{.m_totalWin = 250,
                                 .m_cIsFeature = 1,
                                 .m_iScatterWin = 200,
                                 .m_mainReelFace = struck,
                                 .m_winLines = {{0, 20, {5, 6, 7, -1, -1}}, {2, 30, {0, 1, 2, -1, -1}}},
                                 .m_BeforemainReelFace = plain}));
  ASSERT_TRUE(d.until([this] { return reels.isSpinFinish(); }, 10));
  // The reels have stopped on the face from before the strikes, which has no lamp.
  EXPECT_EQ(reels.count(SYMBOL_LAMP), 0);
  // Catches the moment between the two strikes; if both cells turned together, a count of 1 would
  // never be seen.
  ASSERT_TRUE(d.until([this] { return reels.count(SYMBOL_LAMP) == 1; }, 10));
  EXPECT_EQ(reels.face()[2], SYMBOL_LAMP) << "the lowest of the first reel";
  // The first line pays 20, the second brings 50, and the scatter win of 200 makes 250.
  for (const char* total : {"20", "50", "250"}) EXPECT_TRUE(d.until([&] { return win() == total; }, 10)) << total;
  EXPECT_EQ(reels.count(SYMBOL_LAMP), 2);
  ASSERT_TRUE(asks(U2G_SPIN_SETTLE_REQ));
  receive(commandOf(G2U_SPIN_SETTLE_ACK, 0, 0));
  // The thief is looked for only after the settlement has been answered, because conclude holds
  // the feature back until then.
  EXPECT_TRUE(d.until([this] { return d.sees("Hunt/Thief"); }, 5));
  reach(SlotRound::WAIT_SPIN_CLICK);
  EXPECT_EQ(win(), "250");
}

TEST_F(Obrenth, LampsAreHeardThoughAllReelsAreStoppedAtOnce) {
  std::vector<int32_t> face = plain;
  // One lamp on each of the first two reels. Both faces of the answer are the same, so the giant
  // has nothing to strike.
  face[0] = face[4] = SYMBOL_LAMP;
  // The spin without lamps goes first, so that no sound of the other can still be playing in it.
  for (const bool hasLamps : {false, true}) {
    reach(SlotRound::WAIT_SPIN_CLICK);
    d.tap("SlotBar/SpinBtn");
    receive(commandOf(
        G2U_SPIN_ACK, 0,
        pX12_SpinAck{.m_mainReelFace = hasLamps ? face : plain, .m_BeforemainReelFace = hasLamps ? face : plain}));
    // The button can be tapped again once it serves to stop the reels; the second tap stops them
    // all.
    ASSERT_TRUE(d.until([this] { return d.canTap("SlotBar/SpinBtn"); }, 2));
    d.tap("SlotBar/SpinBtn");
    ASSERT_TRUE(d.until([this] { return reels.isSpinFinish(); }, 2));
    EXPECT_EQ(round.SndMgr->isSoundPlaying("SE_SCATTER_STOP"), hasLamps);
    ASSERT_TRUE(asks(U2G_SPIN_SETTLE_REQ));
    receive(commandOf(G2U_SPIN_SETTLE_ACK, 0, 0));
  }
}

// The last of them wins more, so that they go on; what the player had won before stays on the bar.
TEST_F(Obrenth, FreeGamesGoOnAfterARejoinAndAddUp) {
  std::vector<int32_t> lands = plain, grown = plain;
  // One symbol at the bottom of each of the first three reels. In the grown face the same three
  // reels are full of it, which makes nine cells.
  lands[0] = lands[3] = lands[6] = SYMBOL_OBRENTH;
  std::fill_n(grown.begin(), 9, SYMBOL_OBRENTH);
  // Comes back with one game left and 300 already won.
  receive(commandOf(G2U_JOIN_LOBBY_COMPLETE, 0, slot::ThemeInfo{.m_vecLineBet = {1, 2, 5}}, pX12_GameSetting{},
                    pX12_RecoverData{.m_NextStatus = 1,
                                     .m_mainReelFace = plain,
                                     .m_specialReelFace = lands,
                                     .m_curLineBet = 5,
                                     .m_RemainFreeTimes = 1,
                                     .m_FreeSymbol = SYMBOL_OBRENTH,
                                     .m_NowTotalWin = 300,
                                     .m_NowBet = 100},
                    0, Slot_ReelInfo{}));
  ASSERT_TRUE(d.until([this] { return d.canTap("SlotBar/StartBtn"); }, 10));
  EXPECT_EQ(win(), "300");
  d.tap("SlotBar/StartBtn");

  pX12_FreeSpinAck spin{.m_nextStatus = 1,
                        .m_iRemainingFreeTimes = 1,
                        .m_FreeSymbol = SYMBOL_OBRENTH,
                        .m_iRoundWin = 90,
                        .m_iFreeMysteryWin = 40,
                        .m_iTotalWin = 90,
                        .m_cFreeWinFree = 1,
                        .m_vecMainReelFace = lands,
                        .m_vecMainReelFace2 = grown,
                        .m_vecWinLines = {{0, 50, {0, 1, 2, -1, -1}}},
                        .m_vecWinLines2 = {{1, 40, {10, 11, 12, -1, -1}}}};
  ASSERT_TRUE(asks(U2G_FREEGAME_SPIN_REQ));
  receive(commandOf(G2U_FREEGAME_SPIN_ACK, 0, spin));
  ASSERT_TRUE(asks(U2G_FREEGAME_SETTLE_REQ));
  receive(commandOf(G2U_FREEGAME_SETTLE_ACK, 0, 1));
  // The spin wins 90, of which 40 belongs to the grown symbols, so the first lines lead from 300
  // to 350.
  ASSERT_TRUE(d.until([this] { return win() == "350"; }, 10));
  // The counter falls to 0 when the spin begins and returns to 1 when the giant strikes it.
  ASSERT_TRUE(d.until([this] { return d.read("Counter/Left") == "1"; }, 10)) << "the giant has added it";
  // The grown line adds its 40 only after the giant has gone.
  ASSERT_TRUE(d.until([this] { return win() == "390"; }, 20));
  // Nine on the grown reels, and one that the plain face has on the reels beyond them.
  EXPECT_EQ(reels.count(SYMBOL_OBRENTH), 9 + 1);

  ASSERT_TRUE(asks(U2G_FREEGAME_SPIN_REQ));
  // Wins nothing, so the free total stays at 90.
  receive(commandOf(G2U_FREEGAME_SPIN_ACK, 0,
                    pX12_FreeSpinAck{.m_iTotalWin = 90, .m_vecMainReelFace = plain, .m_vecMainReelFace2 = plain}));
  ASSERT_TRUE(asks(U2G_FREEGAME_SETTLE_REQ));
  receive(commandOf(G2U_FREEGAME_SETTLE_ACK, 0, 0));
  reach(SlotRound::WAIT_SPIN_CLICK);
  EXPECT_FALSE(d.sees("Counter"));
  // The bar keeps the 300 from before together with the 90, although the closing banner is given
  // the 90 alone.
  EXPECT_EQ(win(), "390");
}

}  // namespace
