/*
 * Plays Veltora's scene against answers written by hand, and checks what the player sees and what
 * the client asks for next. The answer helper waits for its request first, so the order of the
 * calls is itself a check: spin and settle, then start, spin and settle for a special game. One
 * test goes the whole way from a fresh spin, the other comes back into a round that was under way.
 */
#include <gtest/gtest.h>

#include "games/slots/common/test/local_slot.h"
#include "games/slots/veltora/rules/records.h"

namespace {

using enum Veltora_Protocol::Command;
using enum Veltora_Protocol::GameStatus;

struct Veltora : testing::Test, LocalSlot {
  Veltora() : LocalSlot("veltora/VeltoraMainScene") {}

  template <class... A>  // the server's answer, once it is asked for
  void answer(uint8_t type, const A&... content) {
    // A failed ASSERT leaves just this helper. The test goes on without the answer, so look at the
    // first failure, not at those after it.
    ASSERT_TRUE(asks(type));
    // Request and answer share a number, so the request's constant serves for both. The 0 is the
    // result that begins an answer.
    receive(commandOf(type, 0, content...));
  }
  void start() {
    ASSERT_TRUE(d.until([this] { return d.canTap("SlotBar/StartBtn"); }, 20));
    d.tap("SlotBar/StartBtn");
  }
  std::string win() { return d.read("SlotBar/Win/Label"); }
};

TEST_F(Veltora, AnElementsSpinMayWinARoundForItsGodAndAllAddsUp) {
  d.tap("SlotBar/SpinBtn");
  // The nines are elements at cells 1, 4 and 6, so one in each of the first three reels.
  answer(
      VELTORA_U2G_SPIN_REQ,
      pX05_PKG_SpinAck{
          GAME_STU_LISTENGAME, 30, {1, 9, 2, 3, 9, 4, 9, 5, 6, 7, 8, 1, 2, 3, 4}, {{0, 30, {1, 1, 1, 0, 0}}}, {}, 0});
  answer(VELTORA_U2G_SPIN_SETTLE_REQ, int32_t(GAME_STU_LISTENGAME));
  start();
  answer(VELTORA_U2G_LISTENGAME_START_REQ, pX05_PKG_ListenStartAck{GAME_STU_LISTENGAME, 2, 0, {}, {}});
  // The reel stops at 2, 8, 2, and the 8, an element, becomes Token1, which makes combination 2.
  // Its 180 join the spin's 30, hence 210. Reels count from zero but panels from one, so reel 2
  // has Panel 3.
  answer(VELTORA_U2G_LISTENGAME_SPIN_REQ,
         pX05_PKG_ListenSpinAck{GAME_STU_LISTENGAME, 180, {2, 2, 2}, {2, 8, 2}, 2, 0, 0, 0, 0});
  ASSERT_TRUE(asks(VELTORA_U2G_LISTENGAME_SETTLE_REQ));
  EXPECT_EQ(win(), "210");
  EXPECT_TRUE(d.sees("Panel 3/Star 2"));
  EXPECT_TRUE(d.sees("Panel 3/Table/Win 3/Now"));
  answer(VELTORA_U2G_LISTENGAME_SETTLE_REQ, int32_t(GAME_STU_LISTENGAME));
  answer(VELTORA_U2G_LISTENGAME_START_REQ, pX05_PKG_ListenStartAck{GAME_STU_LISTENGAME, 0, 0, {}, {}});
  // On an element's reels 9 is God1, not the element that it is in the main face. Three of them
  // pay nothing here but win a round for the dog, god 1.
  answer(VELTORA_U2G_LISTENGAME_SPIN_REQ,
         pX05_PKG_ListenSpinAck{GAME_STU_ALLSAMEGAME, 0, {9, 9, 9}, {9, 9, 9}, 9, 0, 0, 1, 0});
  ASSERT_TRUE(asks(VELTORA_U2G_LISTENGAME_SETTLE_REQ));
  EXPECT_EQ(d.read("Gods/God 1/Times"), "x1");
  answer(VELTORA_U2G_LISTENGAME_SETTLE_REQ, int32_t(GAME_STU_ALLSAMEGAME));
  start();
  answer(VELTORA_U2G_ALLSAMEGAME_START_REQ, pX05_PKG_AllSameStartAck{GAME_STU_ALLSAMEGAME, 0, 1, 0, {}});
  answer(VELTORA_U2G_ALLSAMEGAME_SPIN_REQ,
         pX05_PKG_AllSameSpinAck{GAME_STU_MAINGAME, 1000, std::vector<int32_t>(15, 1), {}, 1, 1});
  for (int cell = 0; cell < 15; ++cell)
    EXPECT_TRUE(reels.reel(cell).isMoving()) << "at first all of them turn: " << cell;
  answer(VELTORA_U2G_ALLSAMEGAME_SETTLE_REQ, int32_t(GAME_STU_MAINGAME));
  ASSERT_TRUE(d.until([this] { return d.sees("All Win/Won"); }, 10));
  EXPECT_EQ(win(), "1,210");
  playOut();
}

TEST_F(Veltora, ARoundThatGoesOnHoldsWhatItHad) {
  const std::vector<int32_t> face{4, 4, 4, 2, 1, 3, 5, 4, 6, 2, 3, 1, 4, 3, 4};
  // The flag for a first turn stays 0, so the round's cells have turned before and those that show
  // god 4 must hold.
  receive(commandOf(VELTORA_G2U_JOIN_LOBBY_COMPLETE, 0, pX05_ThemeSetting{.m_vecLineBet = {1, 5}}, pX05_GameSetting{},
                    pX05_RecoverData{.m_iStatus = GAME_STU_ALLSAMEGAME,
                                     .m_vecMainReelFace = face,
                                     .m_iCurLineBet = 5,
                                     .m_iNowWin = 70,
                                     .m_iAllSameSymbol = 4,
                                     .m_vecReelAllSameInfo = {{{4, 4}}}},
                    0));
  // The round is already open, so the button leads to the spin request with no start request
  // before it.
  start();
  answer(VELTORA_U2G_ALLSAMEGAME_SPIN_REQ, pX05_PKG_AllSameSpinAck{GAME_STU_MAINGAME, 0, face, {}, 0, 1});
  EXPECT_EQ(win(), "70");
  // Two rounds were won for god 4. With one of them under way, one is left to show.
  EXPECT_EQ(d.read("Gods/God 4/Times"), "x1");
  // Fours stand at cells 0, 1, 2, 7, 12 and 14. These rest while the other nine turn.
  for (int cell = 0; cell < 15; ++cell) EXPECT_EQ(reels.reel(cell).isMoving(), face[size_t(cell)] != 4) << cell;
}

}  // namespace
