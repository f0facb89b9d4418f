/*
 * Plays the slot against hand-written server answers and checks what the player sees and what the
 * game asks for. Each test feeds acks through join, spin or fight, then waits for a state, a
 * request or an object in the scene. Order matters throughout: an answer is given once the game
 * waits for it, and the next check depends on it.
 */
#include <gtest/gtest.h>

#include "engine/ui/input_source.h"
#include "games/slots/common/rules/rows_from_top.h"
#include "games/slots/common/test/local_slot.h"
#include "games/slots/salvenor/payline_crl.h"
#include "games/slots/salvenor/rules/records.h"

namespace {

using enum uncounted::Protocol::Command;
using enum uncounted::Protocol::GameState;

struct Salvenor : testing::Test, LocalSlot {
  // Row by row from the top, five to a row: cell 7 is the middle of the middle row and holds 12,
  // the bomb.
  const std::vector<int32_t> face{6, 1, 9, 2, 7, 3, 8, 12, 4, 5, 1, 7, 10, 6, 2};
  Salvenor() : LocalSlot("salvenor") {}

  void join(const Salvenor_RecoverData& recovery, int32_t ratio = 1) {
    const uncounted::ThemeSetting theme{
        .m_iRatio = ratio, .m_vecLineBetRange = {1, 2, 5}, .m_pjpLevel = std::vector<pX_PJPLevel>(2)};
    receive(commandOf(G2U_JOIN_LOBBY_COMPLETE, 0, theme, Salvenor_GameSettings{}, recovery, std::vector<int32_t>{},
                      Slot_ReelInfo{}, 0));
  }
  // Taps the button, then holds the ack back until the round waits for it.
  void spin(const Salvenor_SpinAck& ack) {
    d.step(2);
    d.tap("SlotBar/SpinBtn");
    reach(SlotRound::WAIT_SPIN_ACK);
    receive(commandOf(G2U_SPIN_ACK, 0, ack));
  }
  // One whole turn of the duel: pick, answer, settle. A failed ASSERT here leaves only this
  // helper, so the calling test goes on after it.
  void fight(const Salvenor_BonusSpinAck& turn) {
    ASSERT_TRUE(d.until([this] { return d.canTap("Hunt/Duel/Weapon 2"); }, 10));
    d.tap("Hunt/Duel/Weapon 2");
    ASSERT_TRUE(asks(U2G_BONUSGAME_SPIN_REQ));
    receive(commandOf(G2U_BONUSGAME_SPIN_ACK, 0, turn));
    ASSERT_TRUE(asks(U2G_BONUSGAME_SETTLE_REQ));
    receive(commandOf(G2U_BONUSGAME_SETTLE_ACK, 0, turn.m_iNextStatus));
  }
  // A lost heart is told by its alpha, which has gone down to 0.
  float heart(const std::string& name) const {
    return eng::scene::find("Hunt/Duel/Hearts " + name)->get<eng::Image>()->color.a;
  }
};

TEST_F(Salvenor, ABombGoesOffBeforeTheSpinIsSettled) {
  std::vector<int32_t> blown = face;
  // The bomb in cell 7 and its neighbours 6 and 1 turn wild, so the two faces of the ack differ in
  // three cells.
  blown[7] = blown[6] = blown[1] = Salvenor_Protocol::SYMBOL_WILD;
  spin({GAME_STU_MAINGAME, 0, face, blown, {}});
  ASSERT_TRUE(d.until([this] { return d.sees("Main/Reels/Over the Reels/Blasts/Blast 7"); }, 20));
  // The blast is already on while no request is out, which shows that settling waits for it.
  EXPECT_FALSE(round.Link->isWaiting());
  ASSERT_TRUE(d.until([this] { return d.sees("Main/Reels/Over the Reels/Blasts/Fuse 2"); }, 5));
  d.run(0.8);
  d.picture("salvenor_fuses.png");
  ASSERT_TRUE(asks(U2G_SPIN_SETTLE_REQ));
  const std::vector<uint8_t> cells(blown.begin(), blown.end());
  EXPECT_TRUE(shows(slot::from_top::faceOf(cells)));
}

TEST_F(Salvenor, MapsOfReelsStoppedAtOnceShineOnlyWhenTheyLeadToTheHunt) {
  std::vector<int32_t> maps = face;
  // Three maps, on reels 0, 1 and 4, are enough for bonusCalls to name all three reels, so only
  // the state can make the difference.
  maps[0] = maps[1] = maps[4] = Salvenor_Protocol::SYMBOL_BONUS;
  const auto& wins = *eng::scene::one<Salvenor_PaylineCrl>();
  for (const int32_t state : {GAME_STU_MAINGAME, GAME_STU_BONUSGAME}) {
    spin({state, 0, maps, maps, {}});
    reach(SlotRound::DO_STOP);
    // A second tap while the reels turn stops them all at once.
    d.tap("SlotBar/SpinBtn");
    ASSERT_TRUE(asks(U2G_SPIN_SETTLE_REQ));
    for (const uint8_t cell : {0, 1, 4})
      EXPECT_EQ(wins.cell(slot::from_top::entryOf(cell)).isShow(), state == GAME_STU_BONUSGAME) << int(cell);
    receive(commandOf(G2U_SPIN_SETTLE_ACK, 0, state));
    // The main game must be ready for another spin before the loop goes round; after the hunt's
    // state the test is over.
    if (state == GAME_STU_MAINGAME) reach(SlotRound::WAIT_SPIN_CLICK);
  }
}

TEST_F(Salvenor, TheMusicOfAWinEndsWithItsBanner) {
  // The win is big enough for a banner, which brings its own music.
  spin({GAME_STU_MAINGAME, 100'000, face, face, {}});
  ASSERT_TRUE(asks(U2G_SPIN_SETTLE_REQ));
  receive(commandOf(G2U_SPIN_SETTLE_ACK, 0, int32_t(GAME_STU_MAINGAME)));
  reach(SlotRound::WAIT_SPIN_CLICK);
  ASSERT_TRUE(round.WinMgr->isOn() && round.SndMgr->isBGMPlaying());
  d.step(2);
  // A press on the screen ends the banner, and the music has to stop with it.
  eng::input::push(0, {640, 300}, true);
  d.step(2);
  EXPECT_FALSE(round.SndMgr->isBGMPlaying());
}

// Who comes back fights on with the hearts that were left, and is not asked to start again.
TEST_F(Salvenor, ADuelGoesOnWhereItWasLeftAndEndsWithTheLastHeart) {
  // Stage 4 is the duel. One heart is left to the captain and two to the enemy, so the left side
  // shows heart 1 and the right side hearts 1 and 2.
  join({.m_iStatus = GAME_STU_BONUSGAME,
        .m_vecFirstReelFace = face,
        .m_vecMainReelFace = face,
        .m_iCurLineBet = 2,
        .m_iCurSelectLine = 20,
        .m_iCurTotalBet = 40,
        .m_iBonusWin = 90,
        .m_iBonusCurStage = 4,
        .m_iBonusSelfLives = 1,
        .m_iBonusEnemyLives = 2});
  d.run(2);
  EXPECT_EQ(d.read("SlotBar/Win/Label"), "90");
  EXPECT_TRUE(heart("Left/Heart 1") > 0 && heart("Left/Heart 2") <= 0);
  EXPECT_TRUE(heart("Right/Heart 2") > 0 && heart("Right/Heart 3") <= 0);
  // Index 1 is Weapon 2. The turn wins 30, which makes 90 into 120, and the enemy is down to one
  // heart.
  fight({GAME_STU_BONUSGAME, 30, 120, 1, 4, 1, 1, {0, 30, 0}});
  EXPECT_LE(heart("Right/Heart 2"), 0);
  // The captain's last heart goes and the state returns to the main game, but the 120 already won
  // stay.
  fight({GAME_STU_MAINGAME, 0, 120, 1, 4, 0, 1, {0, 0, 0}});
  ASSERT_TRUE(d.until([this] { return d.canTap("SlotBar/TakeBtn"); }, 30));
  EXPECT_EQ(d.read("SlotBar/Win/Label"), "120");
  playOut();
  EXPECT_FALSE(d.sees("Hunt"));
}

TEST_F(Salvenor, AHuntThatTheServerDoesNotOpenIsLeft) {
  spin({GAME_STU_BONUSGAME, 0, face, face, {}});
  ASSERT_TRUE(asks(U2G_SPIN_SETTLE_REQ));
  receive(commandOf(G2U_SPIN_SETTLE_ACK, 0, int32_t(GAME_STU_BONUSGAME)));
  ASSERT_TRUE(asks(U2G_BONUSGAME_START_REQ));
  // The spin promised a hunt, but the start is answered with the main game's state, so the round
  // must go on without one.
  receive(commandOf(G2U_BONUSGAME_START_ACK, 0, int32_t(GAME_STU_MAINGAME)));
  reach(SlotRound::WAIT_SPIN_CLICK);
  EXPECT_FALSE(d.sees("Hunt"));
}

// The bar shows cents, the server counts credits.
TEST_F(Salvenor, ABetTravelsInCredits) {
  // At a ratio of 10 a bet of 2 credits reads 20.
  join({.m_vecFirstReelFace = face, .m_vecMainReelFace = face, .m_iCurLineBet = 2}, 10);
  EXPECT_EQ(d.read("SlotBar/Play/Label"), "20");
}

}  // namespace
