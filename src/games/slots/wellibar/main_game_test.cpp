/*
 * Plays whole rounds by tapping the interface and feeding in prepared answers, then checks reels,
 * labels and counters on the way. The main spin's answer is forged before the tap, while free
 * spins are answered as they are asked for. Each of those takes two answers: the spin's own, and
 * one of the next command, whose 1 lets the games go on and whose 0 ends them.
 */
#include <gtest/gtest.h>

#include "games/slots/common/reels/symbol_ctrl.h"
#include "games/slots/common/test/local_slot.h"
#include "games/slots/wellibar/main_game.h"

namespace {

using enum WL_Protocol::SymbolNum;
constexpr splash::Commands kCommands = WL_Protocol::kCommands;

struct Wellibar : testing::Test, LocalSlot {
  Wellibar() : LocalSlot("wellibar") {}

  // The cell counts in the order sent, row by row from the bottom across five reels: 4 is the last
  // reel's bottom row, where the gun and the truck belong.
  static std::vector<uint8_t> faceWith(uint8_t symbol, size_t cell) {
    std::vector<uint8_t> face(20, Boy);
    face[cell] = symbol;
    return face;
  }
  template <class... A>
  void answer(uint8_t type, const A&... content) {  // once it is asked for
    // A failed ASSERT leaves only this helper: nothing is sent, and the test itself runs on.
    ASSERT_TRUE(asks(type + splash::kRequest)) << int(type);
    LocalSlot::answer(type, content...);
  }
};

TEST_F(Wellibar, AWaterGunWetsGuestsAndTheyPay) {
  std::vector<int32_t> wins(20);
  // Sent cell 0 becomes cell 3 on the reels and sent cell 6 stays 6; the labels count from 1,
  // hence 04 and 07.
  wins[0] = 30, wins[6] = 50;
  forge(kCommands.spin, WL_SpinAck{.m_uiTotalWin = 80,
                                   .m_vecMainReelFace = faceWith(WaterGun, 4),
                                   .m_ubHitFeatureGame = 1,
                                   .m_MainGameInfo = {.m_vecFeatureWin = wins}});
  d.tap("SlotBar/SpinBtn");
  ASSERT_TRUE(d.until([this] { return d.sees("Amounts/Amount 04"); }, 30));
  EXPECT_EQ(d.read("Amounts/Amount 04"), "30") << "the first reel's bottom row";
  EXPECT_EQ(d.read("Amounts/Amount 07"), "50");
  // The sprayed cell has turned, while the one above it won nothing and stays dry.
  EXPECT_EQ(reels.face()[3], Man_wet);
  EXPECT_EQ(reels.face()[2], Boy);
  d.picture("wellibar_gun.png");
  reach(SlotRound::WAIT_SPIN_CLICK);
  EXPECT_EQ(d.read("SlotBar/Win/Label"), "80");
}

TEST_F(Wellibar, ATruckAddsASpinAndADrop) {
  // A single scatter will do, since the round goes by the flag and not by the face.
  forge(kCommands.spin,
        WL_SpinAck{.m_vecMainReelFace = faceWith(Scatter, 0), .m_ubHitFreeGame = 1, .m_iRemainingFreeTimes = 1});
  d.tap("SlotBar/SpinBtn");
  ASSERT_TRUE(d.until([this] { return d.canTap("SlotBar/StartBtn"); }, 30));
  d.tap("SlotBar/StartBtn");
  constexpr int girl = 7;  // the second cell sent: the second reel's bottom row
  const auto isWet = [this] { return reels.cell(girl).image().picture == reels.picture(Woman_wet); };
  WL_FreeSpinAck ack{.m_uiTotalWin = 40, .m_vecMainReelFace = faceWith(WaterCar, 4), .m_ubHitFeatureGame = 1};
  ack.m_vecMainReelFace[1] = Girl;
  // 10 by ways and 30 by the truck make up the 40. Of the total of 2, the one extra is held back
  // until the truck has delivered it.
  ack.m_FreeGameInfo = {.m_iFreeWin = 10,
                        .m_vecFeatureWinByCar = {30},
                        .m_vectCharacterCollect = 1,
                        .m_iFreeExtraTimes = 1,
                        .m_iFreeCurTimes = 1,
                        .m_iFreeTotalTimes = 2};
  answer(kCommands.freeSpin, ack);
  EXPECT_EQ(d.read("Free Counter/Total"), "1") << "the reels still turn";
  answer(kCommands.freeSpin + 1, 1);
  ASSERT_TRUE(d.until([this] { return d.sees("Guest 1/Wet"); }, 30));
  EXPECT_FALSE(d.sees("Guest 2/Wet"));
  EXPECT_FALSE(isWet()) << "only from the next spin on";
  EXPECT_EQ(d.read("SlotBar/Win/Label"), "10") << "the water has won nothing yet";
  EXPECT_EQ(d.read("Free Counter/Total"), "2");
  // The same 40 again, because the total runs through all the free games: this spin adds nothing.
  ack = {.m_uiTotalWin = 40, .m_vecMainReelFace = faceWith(Girl, 1)};
  ack.m_FreeGameInfo = {.m_vectCharacterCollect = 1, .m_iFreeCurTimes = 2, .m_iFreeTotalTimes = 2};
  answer(kCommands.freeSpin, ack);
  answer(kCommands.freeSpin + 1, 0);
  EXPECT_TRUE(isWet());
  ASSERT_TRUE(d.until([this] { return d.canTap("SlotBar/TakeBtn"); }, 30));
  EXPECT_EQ(d.read("Banner 1/Amount/Number"), "40") << "as the server says, not added up";
}

TEST_F(Wellibar, AfterTheSixthDropATruckOnlyAddsItsSpin) {
  forge(kCommands.spin,
        WL_SpinAck{.m_vecMainReelFace = faceWith(Scatter, 0), .m_ubHitFreeGame = 1, .m_iRemainingFreeTimes = 1});
  d.tap("SlotBar/SpinBtn");
  ASSERT_TRUE(d.until([this] { return d.canTap("SlotBar/StartBtn"); }, 30));
  d.tap("SlotBar/StartBtn");
  // Six drops at once fill the panel, and the seventh finds no place on it.
  for (const uint8_t drops : {6, 7}) {
    WL_FreeSpinAck ack{.m_vecMainReelFace = faceWith(WaterCar, 4), .m_ubHitFeatureGame = 1};
    ack.m_FreeGameInfo = {.m_vectCharacterCollect = drops, .m_iFreeExtraTimes = 1, .m_iFreeTotalTimes = drops};
    answer(kCommands.freeSpin, ack);
    answer(kCommands.freeSpin + 1, 1);
  }
  // The round has got past the seventh drop and wants its next spin.
  EXPECT_TRUE(asks(kCommands.freeSpin + splash::kRequest));
  EXPECT_EQ(d.read("Free Counter/Total"), "7");
}

}  // namespace
