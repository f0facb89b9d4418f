/*
 * Plays Murrelin in its scene with hand-made server answers. A test taps a button, checks that the
 * expected request went out, then feeds in the answer. spinWith and settleTo cover the two halves
 * of a spin, and the fever and the dive go on from there in the same turns of request and answer.
 * An answer therefore belongs after the tap that asks for it.
 */
#include <gtest/gtest.h>

#include "framework/game/cheat/cheat_panel_test.h"
#include "games/slots/common/fever/fever_reels.h"
#include "games/slots/common/fever/fever_round.h"
#include "games/slots/common/test/local_slot.h"

namespace {

using enum FeverProtocol::Command;
using enum FeverProtocol::GameStatus;

struct Murrelin : testing::Test, LocalSlot {
  Murrelin() : LocalSlot("murrelin/Murrelin_MG") {}

  // In the place of the local server's answers, which are then dropped.
  void spinWith(const pX01_SpinAck& ack) {
    d.tap("SlotBar/SpinBtn");
    receive(commandOf(G2U_SPIN_ACK, 0, ack));
  }
  // ASSERT_TRUE leaves just this helper if the request never comes: no settle answer is sent, and
  // the calling test runs on with the failure recorded.
  void settleTo(int32_t status) {
    ASSERT_TRUE(asks(U2G_SPIN_SETTLE_REQ));
    receive(commandOf(G2U_SPIN_SETTLE_ACK, 0, status));
  }
  // Symbol 4 in cells 0, 2, 4, 6 and 8 makes the leftmost of the three patterns, with no sixth 4
  // on the face.
  const std::vector<int32_t> fever{4, 1, 4, 2, 4, 3, 4, 1, 4, 2, 3, 1, 2, 3, 1};
};

TEST_F(Murrelin, ASpinSendsTheTotalBetAndTheLines) {
  std::vector<uint8_t> sent;
  round.Link->localServer()->replied = [](GameLink::Command&) {};
  d.tap("SlotBar/SpinBtn");
  EXPECT_EQ(round.Link->lastRequest(), U2G_SPIN_REQ);
  const int32_t bet = round.play.m_iTotalBet;
  EXPECT_EQ(bet % 9, 0);
  // Written byte by byte and not through commandOf, so the test pins the layout of the answer as
  // well as the values read from it.
  const std::vector<uint8_t> answer{0, 0, 0, 0, 0, 0, 0,  0, 0, 0, 0, 0, 0, 0, 0, 0, 90, 0, 0, 0, 15, 0,  //
                                    1, 0, 0, 0, 2, 0, 0,  0, 3, 0, 0, 0, 1, 0, 0, 0, 2,  0, 0, 0,         //
                                    3, 0, 0, 0, 1, 0, 0,  0, 2, 0, 0, 0, 3, 0, 0, 0, 1,  0, 0, 0,         //
                                    2, 0, 0, 0, 3, 0, 0,  0, 1, 0, 0, 0, 2, 0, 0, 0, 7,  0, 0, 0,         //
                                    1, 0, 3, 0, 0, 0, 90, 0, 0, 0, 5, 0, 0, 0, 1, 1, 1};
  Va2::Common::Command reply(G2U_SPIN_ACK);
  for (const uint8_t byte : answer) reply.WriteObject(byte);
  receive(reply);
  EXPECT_EQ(round.play.m_iTotalWin, 90);
  EXPECT_EQ(round.play.m_vecReelMatrix, (slot::Face{1, 2, 3, 1, 2, 3, 1, 2, 3, 1, 2, 3, 1, 2, 7}));
  ASSERT_EQ(round.play.m_vecLineInfo.size(), 1);
  EXPECT_EQ(round.play.m_vecLineInfo[0].m_vec_ucLinePosition,
            (std::vector{slot::positionOf(8), slot::positionOf(10), slot::positionOf(12)}));
}

TEST_F(Murrelin, AFeverHoldsItsSymbolAndCountsOn) {
  spinWith({.m_nextStatus = GAME_STU_FEVERGAME, .m_feverSymbol = 4, .m_mainReelFace = fever});
  settleTo(GAME_STU_FEVERGAME);
  ASSERT_TRUE(d.until([this] { return d.canTap("SlotBar/StartBtn"); }, 5));
  EXPECT_TRUE(d.sees("Fever Title/Word"));
  d.tap("SlotBar/StartBtn");
  std::vector<int32_t> next = fever;
  next[1] = 4;
  receive(commandOf(G2U_FEVERGAME_SPIN_ACK, 0, pX01_FeverSpinAck{GAME_STU_FEVERGAME, 0, 4, 0, next, {}}));
  const FeverReels& cells = dynamic_cast<const FeverReels&>(reels);
  // Compared with the old face, not with next: the five 4s of the first spin stay still, while
  // cell 1 turns like the other nine although a 4 will land there.
  for (int cell = 0; cell < 15; ++cell) EXPECT_EQ(cells.reel(cell).isMoving(), fever[size_t(cell)] != 4) << cell;
  ASSERT_TRUE(asks(U2G_FEVERGAME_SETTLE_REQ));
  // Five held and one new make 6. The paths count from one, so Column 1, Bubble 2 is cell 1.
  EXPECT_EQ(d.read("Numbers/Column 1/Number 2/Count"), "6");
  EXPECT_TRUE(d.sees("Bubbles/Column 1/Bubble 2/Skin"));
}

TEST_F(Murrelin, FiveAlikeBesideTheChestsOfADiveCanBeHurried) {
  std::vector<int32_t> face = fever;
  // Three chests beside the pattern of 4s. On the way back to the main game the pattern forbids
  // hurrying; with a dive to come it must not.
  face[1] = face[3] = face[5] = 8;
  for (const int32_t status : {GAME_STU_MAINGAME, GAME_STU_BONUSGAME}) {
    spinWith({.m_nextStatus = status, .m_remainingBonusGameTimes = 1, .m_mainReelFace = face});
    reach(SlotRound::DO_STOP);
    d.run(0.1);
    EXPECT_EQ(d.canTap("SlotBar/SpinBtn"), status == GAME_STU_BONUSGAME);
    // This spin has to be played out before the loop can start another. The dive comes last and is
    // left unsettled, as nothing follows it.
    if (status == GAME_STU_MAINGAME) {
      settleTo(status);
      reach(SlotRound::WAIT_SPIN_CLICK);
      d.step(2);
    }
  }
}

TEST_F(Murrelin, ARefusedChargeEndsTheSpin) {
  d.tap("SlotBar/SpinBtn");
  receive(commandOf(G2U_CHARGE_FAILED, -11, 0, 0, 0));
  d.run(1);
  EXPECT_TRUE(reels.isSpinFinish());
  EXPECT_TRUE(tells("Player Money Not Enough."));
}

TEST_F(Murrelin, ChestsPayUntilTheSharkHasTakenTheLastLife) {
  // Takes one chest from tap to settlement. The win is read before the settle answer goes in, so
  // the bar must show the running total by then; the lives left arrive with that answer.
  const auto open = [this](const char* chest, const pX01_BonusSpinAck& ack, int32_t lives) {
    d.tap(chest);
    d.run(0.1);
    receive(commandOf(G2U_BONUSGAME_SPIN_ACK, 0, ack));
    ASSERT_TRUE(asks(U2G_BONUSGAME_SETTLE_REQ));
    EXPECT_EQ(d.read("SlotBar/Win/Label"), text::number(ack.m_totalWin));
    receive(commandOf(G2U_BONUSGAME_SETTLE_ACK, 0, ack.m_nextStatus, lives));
  };
  spinWith({.m_nextStatus = GAME_STU_BONUSGAME,
            .m_remainingBonusGameTimes = 2,
            .m_mainReelFace = {8, 1, 2, 8, 3, 2, 8, 1, 4, 2, 3, 1, 2, 3, 1}});
  settleTo(GAME_STU_BONUSGAME);
  ASSERT_TRUE(d.until([this] { return d.canTap("Dive/Start"); }, 20));
  d.tap("Dive/Start");
  d.run(0.1);
  open("Chests/Chest 1", {GAME_STU_BONUSGAME, 0, 3, 0, 5, 50, 50}, 2);
  ASSERT_TRUE(d.until([this] { return d.canTap("Chests/Chest 2"); }, 5));
  EXPECT_FALSE(d.canTap("Chests/Chest 1")) << "it is open";
  // 50 from the first chest and 500 from this one give 550. The later chests pay 0 and keep that
  // total, while the lives fall from 2 to 1 to 0.
  open("Chests/Chest 2", {GAME_STU_BONUSGAME, 1, 6, 0, 50, 500, 550}, 2);
  ASSERT_TRUE(d.until([this] { return d.canTap("Chests/Chest 1"); }, 10)) << "the next stage has six more";
  EXPECT_TRUE(d.sees("Stages/Stage 2/Now"));
  open("Chests/Chest 1", {GAME_STU_BONUSGAME, 1, 0, 0, 0, 0, 550}, 1);
  ASSERT_TRUE(d.until([this] { return d.canTap("Chests/Chest 3"); }, 10));
  open("Chests/Chest 3", {GAME_STU_MAINGAME, 1, 0, 0, 0, 0, 550}, 0);
  ASSERT_TRUE(d.until([this] { return d.canTap("SlotBar/TakeBtn"); }, 15));
  playOut();
  EXPECT_FALSE(d.sees("Dive"));
}

TEST(MurrelinTesters, HaveAButtonForEachOfTheirFavourites) {
  const Testers testers;
  LocalSlot game("murrelin/Murrelin_MG");
  std::vector<int32_t> keys;
  scene::one<CheatKeys>()->chosen.add([&keys](int32_t key) { keys.push_back(key); });
  for (const char* button : {"Fever", "All Same", "Bonus", "Odds"}) game.d.tap("CheatPanel/" + std::string(button));
  EXPECT_EQ(keys, (std::vector<int32_t>{7, 101, 15, 22}));
  game.d.picture("murrelin_testers.png");
}

}  // namespace
