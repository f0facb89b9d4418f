// Voskarn, and with it the round that the slots with a counter share.
#include <gtest/gtest.h>

#include "app/config/game_error_code.h"
#include "app/config/refusal.h"
#include "engine/scene/scene.h"
#include "games/slots/common/test/local_slot.h"
#include "games/slots/voskarn/feature_particle.h"
#include "games/slots/voskarn/rules/wins.h"
#include "games/slots/voskarn/wheel_mgr.h"

namespace {

using enum Vkrn_Protocol::Command;
using plexaslib::GameErrorCode;

struct Voskarn : testing::Test, LocalSlot {
  const slot::Face plain{7, 1, 3, 0, 11, 2, 8, 4, 5, 0, 7, 9, 10, 2, 5};
  Voskarn() : LocalSlot("voskarn") {}
  void joinIn(int32_t state, uint8_t mode) {
    const pX51_ThemeSetting theme{.m_vecBetLevel = {0, 1, 2, 5}};
    receive(
        commandOf(G2U_JOIN_LOBBY_COMPLETE, 0,
                  Vkrn_JoinData{theme, 1, 100, {state, plain, plain, 2, 700, 12, 5, mode}, voskarn::usualOdds(), {}}));
  }
};

TEST(VoskarnWins, ReachFromTheLeftAndScattersTakeNoWild) {
  const slot::Face face{8, 12, 6, 11, 12, 12, 8, 0, 0, 12, 8, 11, 6, 12, 6};
  EXPECT_EQ(voskarn::cellsOf(face, {8, 3}), (std::vector{0, 3, 6}));
  EXPECT_EQ(voskarn::cellsOf(face, {8, 1 << 30}), (std::vector{0, 3, 6, 10, 11}));
  EXPECT_EQ(voskarn::chainedScatters(face), (std::vector{1, 4, 5}));
  EXPECT_EQ(voskarn::moneyBags(face), (std::vector{2, 12, 14}));
}

TEST(VoskarnWins, AreReadFromTheirBytes) {
  GameLink::Command reply = commandOf(G2U_MAINGAME_SPIN_ACK);
  for (const int byte : {1, 0, 0, 0, 25, 1, 0, 0, 2, 0, 12, 3, 1, 0, 8, 3, 0, 0, 0, 35, 0, 0, 0, 70, 0, 0, 0})
    reply.WriteObject(uint8_t(byte));
  reply.ResetContentPosition();
  const auto ack = reply.ReadObject<Vkrn_MainSpinAck>();
  EXPECT_EQ(ack.m_iWin, 281);
  EXPECT_EQ(ack.m_vecReelMatrix, (slot::Face{12, 3}));
  EXPECT_EQ(ack.m_vecLineInfo.at(0).m_iWinLines, 3);
  EXPECT_EQ(ack.m_vecLineInfo.at(0).m_iLineWin, 70);
}

TEST_F(Voskarn, OnlyAnUnbrokenChainOfScattersKeepsThePlayerWaiting) {
  const double usual = secondsToStopOn(plain);
  EXPECT_NEAR(secondsToStopOn({12, 0, 0, 1, 1, 1, 12, 2, 2, 12, 3, 3, 4, 4, 4}), usual, 0.2);
  EXPECT_NEAR(secondsToStopOn({12, 0, 0, 1, 12, 1, 2, 2, 2, 3, 3, 3, 4, 4, 4}), usual + 2, 0.2);
  EXPECT_NEAR(secondsToStopOn({12, 0, 0, 1, 12, 1, 2, 2, 12, 12, 3, 3, 4, 12, 4}), usual + 6, 0.3);
}

TEST_F(Voskarn, TheFirstChoiceColoursTheWildUntilTheFreeGamesEnd) {
  const auto wheel = scene::one<Vkrn_WheelMgr>();
  spin();
  d.until([this] { return d.canTap("Row/Mode 2/Card"); });
  const slot::Face won = reels.face();
  d.tap("Row/Mode 1/Card");  // they are still turning over
  d.run(2);
  d.tap("Row/Mode 4/Card"), d.tap("Row/Mode 2/Card");
  d.until([this] { return d.sees("Wild Odds/Number"); });
  EXPECT_EQ(wheel->m_WildMode, Vkrn_Protocol::Blue);
  EXPECT_EQ(d.read("Wild Odds/Number"), "x5");
  d.until([this] { return d.canTap("SlotBar/TakeBtn"); }, 60);
  EXPECT_EQ(d.read("Banner 1/Amount/Digit 1") + d.read("Banner 1/Amount/Digit 2") + d.read("Banner 1/Amount/Digit 3"),
            "325");
  playOut();
  EXPECT_EQ(wheel->m_WildMode, Vkrn_Protocol::Green);
  EXPECT_TRUE(shows(won));
}

TEST_F(Voskarn, WhoComesBackGoesOnInTheModeOrChoosesOne) {
  joinIn(Vkrn_Protocol::GAME_STU_FREEGAME, Vkrn_Protocol::Blue);
  EXPECT_TRUE(d.canTap("SlotBar/StartBtn"));
  EXPECT_EQ(d.read("Free Counter/Played") + "/" + d.read("Free Counter/Total"), "5/12");
  EXPECT_EQ(round.Bars->bottom().GetNowTotalBet(), 50);
  EXPECT_EQ(scene::one<Vkrn_WheelMgr>()->m_WildMode, Vkrn_Protocol::Blue);

  joinIn(Vkrn_Protocol::GAME_STU_FREESTART, Vkrn_Protocol::Blue);
  d.run(1);
  EXPECT_TRUE(d.sees("Row/Mode 1"));
  EXPECT_EQ(scene::one<Vkrn_WheelMgr>()->m_WildMode, Vkrn_Protocol::Green);
}

TEST_F(Voskarn, ARefusedSpinIsToldAndStopsOnTheLastFace) {
  const slot::Face before = reels.face();
  spin();
  receive(commandOf(G2U_MAINGAME_SPIN_ACK, -12, 1));
  d.run(1);
  EXPECT_TRUE(tells(refusalText("PLAYER_NO_SETTLE", -12)));
  EXPECT_TRUE(reels.isSpinFinish() && shows(before));
  EXPECT_EQ(round.step(), SlotRound::WAIT_SPIN_CLICK);
}

TEST_F(Voskarn, AWinAboveTheHighestOddsIsNotShown) {
  forge(G2U_MAINGAME_SPIN_ACK, Vkrn_MainSpinAck{0, 25 * 1000 + 1, plain, {}});
  spin();
  d.run(3);
  EXPECT_TRUE(tells(GameErrorCode::GetMsg(GameErrorCode::SERVER_DATA_ERROR_MAINGAME_SPIN_ACK) + "(2011)"));
  EXPECT_EQ(round.step(), SlotRound::WAIT_SPIN_ACK);
}

TEST_F(Voskarn, ACoinSwingsOutOnItsOwnSide) {
  Vkrn_FeatureParticle& coin = round.object().add<Vkrn_FeatureParticle>();
  coin.m_f_X_min = 400, coin.m_fGoalY = 200;
  EXPECT_NEAR(coin.placeAt({-100, 0}, 15).x, -300, 0.01);
  EXPECT_NEAR(coin.placeAt({-100, 0}, 15).y, 100, 0.01);
  EXPECT_NEAR(length(coin.placeAt({100, 0}, 30) - Vec3{0, 200}), 0, 0.01);
}

}  // namespace
