#include "games/slots/yarnock2/main_game.h"
#include "app/config/refusal.h"

#include <gtest/gtest.h>

#include "app/config/game_error_code.h"
#include "engine/scene/scene.h"
#include "framework/game/bars/slot_bar.h"
#include "framework/game/cheat/cheat_panel_test.h"
#include "games/slots/common/test/local_slot.h"
#include "games/slots/yarnock2/battle_game.h"
#include "games/slots/yarnock2/free_game.h"
#include "games/slots/yarnock2/rules/local_server.h"
#include "games/test/game_visit.h"

namespace YK2 {
namespace {

using enum YK2_Protocol::Command;
using plexaslib::GameErrorCode;

TEST(Yarnock2Records, AFreeSpinHasItsFieldsInWireOrder) {
  const auto command = commandOf(121, FreeSpinAck{1, 258, {7}, {{9, 3, 50, 100}}, {2, {4}, {}, {}, {20}}});
  const std::vector<uint8_t> bytes{1, 0, 0, 0, 2, 1, 0, 0, 1, 0, 7, 1, 0, 9, 3, 0, 0, 0, 50, 0,  0, 0, 100,
                                   0, 0, 0, 2, 0, 0, 0, 1, 0, 4, 0, 0, 0, 0, 0, 0, 0, 1, 0,  20, 0, 0, 0};
  EXPECT_TRUE(std::ranges::equal(command.contentData(), bytes));
}

struct Yarnock2 : testing::Test, LocalSlot {
  const std::vector<uint8_t> plain{0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 4, 3, 0, 1, 2};
  YK2_BattleGame& battle = *scene::one<YK2_FreeGame>()->Battle;
  Yarnock2() : LocalSlot("yarnock2") {}

  void comeBack(int32_t index, std::vector<int32_t> board) {
    receive(commandOf(YARNOCK2_G2U_JOIN_LOBBY_COMPLETE, 0, 1, 100, YK2_ThemeSettings{1, 0, 0, 5, 1, {0, 1, 2, 5}},
                      YK2_LocalServer::setting(), YK2_RecoverData{1, plain, plain, 2, 700, index, board},
                      YK2_ReelInfo{}, YK2_JPSetting{}));
  }
  void pressWhenOffered(const char* button) {
    d.until([&] { return d.canTap(button); }, 400);
    d.tap(button);
  }
};

TEST_F(Yarnock2, TheLocalFreeGameEndsWithTheHerosFallAndGoesBackToItsFace) {
  d.tap("TopBar/InfoBtn"), d.run(0.6);
  d.drag("Sheet/View", {0, 400}), d.drag("Sheet/View", {0, 400}), d.drag("Sheet/View", {0, 130}, 1), d.run(1);
  d.picture("yarnock2_battle_pays.png");
  d.tap("TopBar/InfoBtn");
  spin();
  d.until([this] { return d.canTap("SlotBar/StartBtn"); });
  const slot::Face won = reels.face();
  EXPECT_EQ(battle.board(), kOpeningBoard);
  d.tap("SlotBar/StartBtn");
  d.until([this] { return d.canTap("SlotBar/TakeBtn"); }, 400);
  EXPECT_EQ(battle.board(), (Kinds{{7, 7, 1, 1}}));
  EXPECT_NEAR(battle.m_BattleUI->m_goPlayer->pos().y, -550, 0.1);
  EXPECT_EQ(d.read("Banner 1/Amount"), "960");
  playOut();
  EXPECT_TRUE(shows(won));
  EXPECT_EQ(battle.board().sum(), 0);
}

TEST_F(Yarnock2, AnInterruptedBattleGoesOnWithItsBoard) {
  comeBack(3, {0, 2, 1, 7});
  EXPECT_EQ(battle.board(), (Kinds{{7, 1, 2, 0}}));
  EXPECT_EQ(d.read("Board/Pays/Odds 1"), "1600");
  EXPECT_EQ(round.Bars->bottom().GetNowTotalBet(), 80);
  forge(YARNOCK2_G2U_FREEGAME_SPIN_ACK,
        FreeSpinAck{3, 100, plain, {}, {2, {0, 0, 0, 0}, {0, 2, 1, 7}, {0, 0, 0, 7}, {0, 60, 40, 0}}});
  pressWhenOffered("SlotBar/StartBtn");
  d.until([this] { return battle.board() == Kinds{{7, 0, 0, 0}}; });
  EXPECT_TRUE(d.sees("Odds Table/Sheet/Fire"));
  EXPECT_FALSE(d.sees("Mask"));

  comeBack(0, {9, 9, 9, 9});
  EXPECT_EQ(battle.board(), kOpeningBoard);
}

TEST_F(Yarnock2, ABoardThatDiffersFromTheServersEndsTheGame) {
  comeBack(0, {});
  forge(YARNOCK2_G2U_FREEGAME_SPIN_ACK,
        FreeSpinAck{0, 20, plain, {}, {1, {0, 0, 0, 0}, {1, 2, 1, 1}, {0, 2, 1, 1}, {20, 0, 0, 0}}});
  pressWhenOffered("SlotBar/StartBtn");
  d.run(20);
  EXPECT_TRUE(tells(GameErrorCode::GetMsg(GameErrorCode::LEAVEGAME_MASTER_KICK)));
  EXPECT_EQ(battle.board(), (Kinds{{1, 1, 1, 0}})) << "the attack goes on behind the message";
  EXPECT_TRUE(reels.isSpinFinish());
}

TEST_F(Yarnock2, AScatterOnTheFirstReelsHoldsTheThirdAndTheFourth) {
  std::vector<uint8_t> face = plain;
  face[0] = YK2_Protocol::Scatter;
  std::vector<double> landed;
  reels.lands.add([&](int) { landed.push_back(Clock::now()); });
  forge(YARNOCK2_G2U_MAINGAME_SPIN_ACK, MainSpinAck{0, face, 0, {}});
  spin();
  d.until([&] { return landed.size() == 5; });
  const double gaps[] = {0.5, 3, 3, 0.5};
  for (size_t i = 0; i < 4; ++i) EXPECT_NEAR(landed[i + 1] - landed[i], gaps[i], 0.2) << i;
}

TEST_F(Yarnock2, RefusalsAndImpossibleWinsAreTold) {
  EXPECT_EQ(scene::one<YK2_MainGame>()->errorText(-4), GameErrorCode::GetMsg(GameErrorCode::BET_ERROR_DATA));
  EXPECT_EQ(scene::one<YK2_MainGame>()->errorText(-21), refusalText("PLAYER_CHARGE_TIME_OUT", -21));
  EXPECT_EQ(scene::one<YK2_MainGame>()->errorText(-8), refusalText("", -8));
  forge(YARNOCK2_G2U_MAINGAME_SPIN_ACK, MainSpinAck{2500 * 120 + 1, plain, 0, {}});
  spin();
  d.run(2);
  EXPECT_TRUE(tells(GameErrorCode::GetMsg(GameErrorCode::SERVER_DATA_ERROR_MAINGAME_SPIN_ACK) + "(2011)"));
}

TEST(Yarnock2Testers, AKeyGoesOutWithoutTheCounterAndTheTurboPanelMakesRoomForItsFreeGame) {
  Testers testers;
  GameVisit visit{{"yarnock2"}};
  Driver& d = visit.d;
  visit.enter(gamePlayers().at(0));
  scene::one<PX_SlotBar>()->OnTurboBtnClicked();
  Testers::choose(d, "MysteryFreeGame");
  EXPECT_EQ(visit.server.journal("game<251").at(0).text, "05000000");
  d.tap("SlotBar/SpinBtn");
  ASSERT_TRUE(d.until([&] { return d.canTap("SlotBar/StartBtn"); }));
  EXPECT_TRUE(d.sees("Announcement/Cloth/Title 1"));
  EXPECT_FALSE(scene::find("SlotBar/TurboPanel"));
  d.tap("SlotBar/StartBtn");
  ASSERT_TRUE(d.until([&] { return d.canTap("SlotBar/TakeBtn"); }, 900));
  d.tap("SlotBar/TakeBtn"), d.run(2.5);
  EXPECT_TRUE(scene::find("SlotBar/TurboPanel"));
}

}  // namespace
}  // namespace YK2
