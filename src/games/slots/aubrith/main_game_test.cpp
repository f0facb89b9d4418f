#include <gtest/gtest.h>

#include "app/device/debug_console.h"
#include "framework/game/cheat/cheat_panel_test.h"
#include "games/slots/aubrith/bonus_lamps.h"
#include "games/slots/aubrith/rules/ring.h"
#include "games/slots/common/fever/fever_round.h"
#include "games/slots/common/test/local_slot.h"

namespace {

using enum FeverProtocol::Command;
using enum FeverProtocol::GameStatus;

struct Aubrith : testing::Test, LocalSlot {
  Aubrith() : LocalSlot("aubrith/AubrithsMainGame") {}

  // In the place of the local server's answers, which are then dropped.
  void spinTo(const pX01_SpinAck& ack) {
    d.tap("SlotBar/SpinBtn");
    receive(commandOf(G2U_SPIN_ACK, 0, ack));
    ASSERT_TRUE(asks(U2G_SPIN_SETTLE_REQ));
    receive(commandOf(G2U_SPIN_SETTLE_ACK, 0, ack.m_nextStatus));
    ASSERT_TRUE(d.until([this] { return d.canTap("SlotBar/StartBtn"); }, 20));
  }
  void turn(const pX01_BonusSpinAck& ack, int32_t lives) {
    ASSERT_TRUE(asks(U2G_BONUSGAME_SPIN_REQ));
    receive(commandOf(G2U_BONUSGAME_SPIN_ACK, 0, ack));
    receive(commandOf(G2U_BONUSGAME_SETTLE_ACK, 0, ack.m_nextStatus, lives));
  }
  std::vector<int32_t> lit() const {  // what the lamps that shine stand for
    std::vector<int32_t> symbols;
    size_t lamp = 0;
    for (const Ref<Object>& each : scene::one<AUBonusLampGroupCtrl>()->goLampGroup)
      if (const int32_t symbol = aubrith::kLamps[lamp++]; each->find("Shade")->get<Widget>()->color.a == 0)
        symbols.push_back(symbol);
    return symbols;
  }
};

TEST_F(Aubrith, AFeverThatGoesOnHoldsWhatItHad) {
  const std::vector<int32_t> face{4, 4, 4, 2, 1, 3, 5, 4, 6, 2, 3, 1, 4, 3, 4};
  receive(commandOf(
      G2U_JOIN_LOBBY_COMPLETE, 0, pX01_ThemeSetting{.m_vecLineBetRange = {1, 5}}, aubrith::setting(),
      pX01_RecoverData{.m_status = GAME_STU_FEVERGAME, .m_mainReelFace = face, .m_curLineBet = 5, .m_feverSymbol = 4},
      0));
  ASSERT_TRUE(d.until([this] { return d.canTap("SlotBar/StartBtn"); }, 20));
  EXPECT_EQ(round.play.m_iTotalBet, 45);
  d.tap("SlotBar/StartBtn");
  receive(commandOf(G2U_FEVERGAME_SPIN_ACK, 0, pX01_FeverSpinAck{GAME_STU_MAINGAME, 0, 4, 0, face, {}}));
  for (int cell = 0; cell < 15; ++cell) {
    EXPECT_EQ(reels.reel(cell).isMoving(), face[size_t(cell)] != 4) << cell;
    EXPECT_EQ(d.sees(text::format("Circles/Column {0}/Circle {1}", {cell / 3 + 1, cell % 3 + 1})),
              face[size_t(cell)] == 4)
        << cell;
  }
}

TEST_F(Aubrith, TheLightRestsOnTheDrawnLampAndATownLeadsToTheNext) {
  spinTo({.m_nextStatus = GAME_STU_BONUSGAME,
          .m_remainingBonusGameTimes = 1,
          .m_mainReelFace = {9, 1, 2, 9, 1, 3, 9, 1, 6, 2, 3, 1, 4, 3, 4}});
  d.tap("SlotBar/StartBtn");
  turn({GAME_STU_BONUSGAME, 0, 3, 0, 5, 50, 50}, 1);
  ASSERT_TRUE(d.until([this] { return d.sees("Odds/Number"); }, 10));
  EXPECT_EQ(lit(), std::vector{3});
  turn({GAME_STU_BONUSGAME, 1, 6, 0, 30, 300, 350}, 1);
  ASSERT_TRUE(d.until([this] { return d.sees("Towns/Town 2/Now"); }, 15));
  d.tap("TopBar/InfoBtn");
  d.run(1);
  EXPECT_TRUE(d.sees("Info/Pages"));
  d.tap("TopBar/InfoBtn");
  d.run(3);
  EXPECT_EQ(d.read("SlotBar/Win/Label"), "350") << "the pages disturb nothing";
  turn({GAME_STU_MAINGAME, 1, 0, 0, 0, 0, 300}, 0);
  ASSERT_TRUE(d.until([this] { return d.canTap("SlotBar/TakeBtn"); }, 20));
  playOut();
  EXPECT_FALSE(d.sees("Journey"));
}

TEST(AubrithTesters, OpenTheConsoleBesideTheirPanel) {
  const Testers testers;
  LocalSlot game("aubrith/AubrithsMainGame");
  game.d.picture("aubrith_testers.png");
  game.d.tap("CheatPanel/Console");
  EXPECT_TRUE(DebugConsole::IsOpen());
  DebugConsole::IsOpen(false);
}

}  // namespace
