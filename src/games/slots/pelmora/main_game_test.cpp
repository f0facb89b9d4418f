#include "games/slots/pelmora/main_game.h"

#include <gtest/gtest.h>

#include "engine/scene/scene.h"
#include "games/slots/common/test/local_slot.h"
#include "games/slots/pelmora/rules/garden.h"

namespace {

using enum Pelmora_Protocol::Command;
using enum Pelmora_Protocol::GameState;
using enum Pelmora_Protocol::Symbol;
using Face = std::vector<uint8_t>;

const Face kNothing{1, 7, 3, 9, 2, 10, 4, 8, 1, 6, 5, 9, 2, 7, 3};

struct Pelmora : testing::Test, LocalSlot {
  Pelmora() : LocalSlot("pelmora") {}

  void spin(const Pelmora_SpinAck& ack) {
    d.step(2);
    d.tap("SlotBar/SpinBtn");
    reach(SlotRound::WAIT_SPIN_ACK);
    receive(commandOf(PELMORA_G2U_SPIN_ACK, int16_t(0), ack));
  }
  void settle(CommandType request, CommandType answer) {
    ASSERT_TRUE(asks(request));
    receive(commandOf(answer, int16_t(0)));
  }
  void settle() { settle(PELMORA_U2G_SETTLE_REQ, PELMORA_G2U_SPIN_SETTLE_ACK); }
  void playRound(uint8_t played, uint8_t state) {
    ASSERT_TRUE(asks(PELMORA_U2G_FREEGAME_SPIN_REQ));
    receive(
        commandOf(PELMORA_G2U_FREEGAME_SPIN_ACK, int16_t(0),
                  Pelmora_FeverSpinAck{
                      .nextStatus = state, .FeverRound = played, .MainSymbolFace = kNothing, .FeverRabbitOdds = 3}));
    settle(PELMORA_U2G_FREEGAME_SETTLE_REQ, PELMORA_G2U_FREEGAME_SETTLE_ACK);
  }
};

TEST_F(Pelmora, TheCatsWildsStandWhileTheOthersTurn) {
  Face wild = kNothing;
  wild[0] = wild[12] = SYMBOL_WILD;  // counted from the bottom
  spin({.MainSymbolFace = kNothing, .LastMainSymbolFace = wild, .AllSameSymbolFace = wild});
  const auto standing = [this] {
    int cells = 0;
    for (int cell = 0; cell < slot::kCells; ++cell) cells += !reels.isSpinning(cell);
    return cells;
  };
  ASSERT_TRUE(d.until([&] { return standing() == 2; }, 6));
  d.run(0.5);
  EXPECT_EQ(standing(), 2);
  EXPECT_FALSE(reels.isSpinning(2));
  EXPECT_FALSE(reels.isSpinning(6));
  settle();
  reach(SlotRound::WAIT_SPIN_CLICK);
  EXPECT_TRUE(shows(slot::ChangeReelMatrix(wild)));
}

TEST_F(Pelmora, TheFireCatMakesAllTheSameAfterTheLines) {
  const Face same(slot::kCells, SYMBOL_HAT);
  spin({.MainSymbolFace = kNothing,
        .LastMainSymbolFace = kNothing,
        .AllSameSymbolFace = same,
        .FireCatSymbol = SYMBOL_HAT,
        .AllSameWin = 900,
        .Win = 900});
  ASSERT_TRUE(d.until([this] { return reels.count(SYMBOL_HAT) > 8; }, 20));
  d.picture("pelmora_fire.png");
  settle();
  EXPECT_EQ(d.read("SlotBar/Win/Label"), "900");
  EXPECT_TRUE(shows(slot::ChangeReelMatrix(same)));
}

// Two fever symbols in the middle row hold the last cells back, and nobody hurries them. A cat may have hit the cell
// before them.
TEST_F(Pelmora, TheLastReelWaitsForTheThirdFeverSymbol) {
  for (const bool isHit : {false, true}) {
    Face face = kNothing;
    face[5] = face[7] = SYMBOL_FEVER;
    Face last = face;
    if (isHit) last[3] = SYMBOL_WILD;
    spin({.MainSymbolFace = face, .LastMainSymbolFace = last, .AllSameSymbolFace = last});
    ASSERT_TRUE(d.until([this] { return !reels.isSpinning(10) && !reels.isSpinning(11); }, 12));
    d.run(1);
    EXPECT_FALSE(d.canTap("SlotBar/SpinBtn"));
    EXPECT_TRUE(reels.isSpinning(12));
    ASSERT_TRUE(d.until([this] { return reels.isSpinFinish(); }, 4));
    settle();
    reach(SlotRound::WAIT_SPIN_CLICK);
  }
}

TEST_F(Pelmora, AFeverAsksForAWatchAfterItsFirstRoundsAndEndsWithABanner) {
  Face face = kNothing;
  face[5] = face[7] = face[9] = SYMBOL_FEVER;
  spin({.nextStatus = GAME_STU_FEVERGAME,
        .MainSymbolFace = face,
        .LastMainSymbolFace = face,
        .AllSameSymbolFace = face,
        .FeverRabbitIndex = 1});
  settle();
  playRound(0, GAME_STU_FEVERGAME);
  ASSERT_TRUE(d.until([this] { return d.canTap("Watches/Watch 3/Closed"); }, 5));
  d.tap("Watches/Watch 3/Closed");
  EXPECT_EQ(d.read("Watches/Watch 3/Open/Number"), "x3");
  playRound(1, GAME_STU_FEVERGAME);
  ASSERT_TRUE(d.until([this] { return d.canTap("Watches/Watch 1/Closed"); }, 5));
  d.tap("Watches/Watch 1/Closed");
  d.run(2);
  EXPECT_EQ(eng::scene::find("Reels/Over the Reels/Number Wild")->scale().x, 1) << "the first one has shrunk away";
  playRound(2, GAME_STU_MAINGAME);
  ASSERT_TRUE(d.until([this] { return d.sees("Banners/Stage/Banner 1"); }, 10)) << "though nothing was won";
  reach(SlotRound::WAIT_SPIN_CLICK);
  EXPECT_TRUE(shows(slot::ChangeReelMatrix(face)));
}

// Rounds seven and eight have neither rabbit nor watches.
TEST_F(Pelmora, WhoComesBackToALateRoundPlaysOn) {
  receive(commandOf(PELMORA_G2U_JOIN_LOBBY_COMPLETE, int16_t(0),
                    Pelmora_JoinAck{.m_themeSetting = {.BetLevel = {1, 2},
                                                       .m_vJpValueList = std::vector<int32_t>(4),
                                                       .m_pjpLevel = std::vector<pX_PJPLevel>(2)},
                                    .nextStatus = GAME_STU_FEVERGAME,
                                    .MainGameBet = 2,
                                    .MainSymbolFace = kNothing,
                                    .Win = 70,
                                    .FeverRound = 7,
                                    .LastMainSymbolFace = kNothing,
                                    .JpMode = 11}));
  EXPECT_EQ(d.read("SlotBar/Win/Label"), "70");
  playRound(7, GAME_STU_MAINGAME);
  reach(SlotRound::WAIT_SPIN_CLICK);
  EXPECT_EQ(round.step(), SlotRound::WAIT_SPIN_CLICK);
}

}  // namespace
