#include <gtest/gtest.h>

#include "app/top/top_view_model.h"
#include "games/slots/common/test/local_slot.h"
#include "games/slots/yarnock/bonus_game.h"
#include "games/slots/yarnock/bonus_lamp_mgr.h"
#include "games/slots/yarnock/main_game.h"
#include "games/slots/yarnock/rules/local_server.h"
#include "games/slots/yarnock/wheel_mgr.h"

namespace {

using enum YrnK_Protocol::Command;

struct Yarnock : testing::Test, LocalSlot {
  YrnK_LocalServer& server = dynamic_cast<YrnK_LocalServer&>(*round.Link->localServer());
  Yarnock() : LocalSlot("yarnock") {}

  // In the place of the local server's answer, which is then dropped.
  template <class... A>
  void spinAnsweredBy(uint8_t type, const A&... content) {
    d.tap("SlotBar/SpinBtn");
    receive(commandOf(type, content...));
  }
  bool start() {
    const bool isOffered = d.until([this] { return d.canTap("SlotBar/StartBtn"); }, 60);
    d.tap("SlotBar/StartBtn");
    return isOffered;
  }
  static bool shinesAlone(yarnock::BonusSymbol symbol) {  // the lamp on which the light has stopped
    const YrnK_BonusLampMgr& ring = *scene::one<YrnK_BonusGame>()->BonusLampMgr;
    const auto shines = [](const Ref<Object>& lamp) { return lamp->find("Shade")->get<Widget>()->color.a == 0; };
    return std::ranges::count_if(ring.m_vecLamp, shines) == 1 && shines(ring.m_vecLamp[size_t(ring.stopLamp())]) &&
           yarnock::symbolOfLamp(ring.stopLamp()) == symbol;
  }
};

TEST_F(Yarnock, LinesAreShownOneByOneAndAddUp) {
  server.m_iMainSpinType = YrnK_LocalServer::FourLines;
  d.tap("SlotBar/SpinBtn");
  ASSERT_TRUE(d.until([this] { return d.read("SlotBar/Win/Label") == "500"; }, 10));
  EXPECT_EQ(d.read("Message/Window/Frame/Text"), "You won 500 on line 1 loc");
  ASSERT_TRUE(d.until([this] { return d.read("SlotBar/Win/Label") == "2,000"; }, 3));
  EXPECT_EQ(d.read("Message/Window/Frame/Text"), "You won 500 on line 6 loc")
      << "the ninth entry and those behind it are read from the right";
  playOut();
  EXPECT_EQ(d.read("TopBar/Credit/Number"), "302,000");
}

TEST_F(Yarnock, AChargeThatFailsEndsTheSpinThatIsOutAndIsTold) {
  const auto none = std::vector<int32_t>{};
  receive(commandOf(YrnK_G2U_MAINGAME_CHARGE_FAILED, 0, 0, 0, 0, none));  // nobody has spun
  d.tap("SlotBar/SpinBtn");
  ASSERT_TRUE(asks(YrnK_U2G_MAINGAME_SETTLE_REQ)) << "the spin has a result";
  playOut();
  spinAnsweredBy(YrnK_G2U_MAINGAME_CHARGE_FAILED, 0, 0, 0, 0, none);
  EXPECT_TRUE(tells(game_result::unchargedText()));
  TopViewModel::Instance().ButtonClickMessageUI("Btn_Confirm");
  d.run(1);
  EXPECT_EQ(round.step(), SlotRound::WAIT_SPIN_CLICK);
  EXPECT_TRUE(reels.isSpinFinish());
  spinAnsweredBy(YrnK_G2U_MAINGAME_CHARGE_FAILED, -11);
  d.run(1);
  EXPECT_TRUE(tells("Player Money Not Enough."));
}

TEST_F(Yarnock, TheSecondBonusKeepsThePlayerWaitingForEachFurtherColumn) {
  std::vector<double> landed;
  reels.lands.add([&](int) { landed.push_back(Clock::now()); });
  const std::vector<int32_t> face{9, 1, 2, 3, 9, 4, 5, 6, 7, 8, 1, 2, 3, 4, 5};
  spinAnsweredBy(YrnK_G2U_MAINGAME_SPIN_ACK, 0, YrnK_SpinAck{0, 0, face, face, {}, 0, 0});
  ASSERT_TRUE(d.until([&] { return landed.size() == 15; }, 15));
  for (size_t cell = 1; cell < 15; ++cell)
    EXPECT_NEAR(landed[cell] - landed[cell - 1], cell == 6 || cell == 9 || cell == 12 ? 1.8 : 0.11, 0.05) << cell;
}

TEST_F(Yarnock, AFeverGoesOnByItselfUntilAllAreAlike) {
  server.m_iMainSpinType = YrnK_LocalServer::FeverAllSame;
  d.tap("SlotBar/SpinBtn");
  ASSERT_TRUE(start());
  ASSERT_TRUE(d.until([this] { return d.sees("Alike/Won"); }, 60));
  EXPECT_TRUE(shows(slot::Face(15, YrnK_Protocol::Bone)));
  d.run(1);
  d.picture("yarnock_alike.png");
  playOut();
  EXPECT_EQ(d.read("TopBar/Credit/Number"), "350,000");
}

TEST_F(Yarnock, AnInterruptedFeverGoesOnAndLeavesRoomForTheJackpotsPanelAgain) {
  const auto none = std::vector<int32_t>{};
  receive(commandOf(YrnK_G2U_JOIN_LOBBY_COMPLETE, 0, YrnK_ThemeInfo{.m_vecLineBet = {2}}, YrnK_LocalServer::setting(),
                    YrnK_RecoverData{.m_iStatus = YrnK_Protocol::PLAYER_STATE_FEVERGAME,
                                     .m_vecMainReelFace = {4, 1, 4, 3, 5, 6, 6, 2, 1, 5, 6, 3, 4, 2, 4},
                                     .m_iCurTotalBet = 18,
                                     .m_iFeverSymbol = 4},
                    none, YrnK_ReelInfo{}, 0));
  receive(commandOf(Yrnk_G2U_MUSTHITBY_JP_SETTING_ACK, true, 0, 100, 9000, 0, none, none, none));
  EXPECT_FALSE(d.sees("MustHit/Canvas/Board"));
  ASSERT_TRUE(start());
  playOut();
  EXPECT_TRUE(d.sees("MustHit/Canvas/Board"));
  EXPECT_EQ(d.read("SlotBar/Win/Label"), "11,000");
}

TEST_F(Yarnock, AFeverThatEndedWhileTheConnectionWasLostBurnsNoCellOfTheNextSpin) {
  server.m_iMainSpinType = YrnK_LocalServer::FeverAllSame;
  d.tap("SlotBar/SpinBtn");
  ASSERT_TRUE(start());
  d.run(0.5);
  server.join();
  server.m_iMainSpinType = YrnK_LocalServer::FourLines;
  d.run(1);
  d.tap("SlotBar/SpinBtn");
  d.until([this] { return reels.isSpinFinish(); }, 10);
  d.run(0.4);
  EXPECT_FALSE(d.sees("Fires/Column 2/Fire 2"));
}

TEST_F(Yarnock, AfterALostConnectionTheLightIsQuietAndRunsAnewInTheNextFight) {
  server.m_iMainSpinType = YrnK_LocalServer::BonusGame;
  for (const double secs : {2.5, 3.5}) {  // it runs; it has been told where to stop
    d.tap("SlotBar/SpinBtn");
    ASSERT_TRUE(start());
    d.run(secs);
    server.join();
    d.run(1);
    EXPECT_FALSE(round.SndMgr->isSoundPlaying("MarioRun"));
  }
  server.m_iBonusSpinState = int32_t(yarnock::BonusSymbol::STICK);
  d.tap("SlotBar/SpinBtn");
  ASSERT_TRUE(start());
  ASSERT_TRUE(d.until([this] { return d.sees("Fight/Won"); }, 30));
  EXPECT_TRUE(shinesAlone(yarnock::BonusSymbol::STICK));
}

TEST_F(Yarnock, TheInformationPagesEndTheMusicOfAWinAndAreReadWhole) {
  server.m_iMainSpinType = YrnK_LocalServer::FourLines;
  d.tap("SlotBar/SpinBtn");
  playOut();
  EXPECT_TRUE(round.SndMgr->isSoundPlaying("YouWin"));
  d.tap("TopBar/InfoBtn");
  EXPECT_FALSE(round.SndMgr->isSoundPlaying("YouWin"));
  EXPECT_FALSE(d.sees("MustHit/Canvas")) << "the jackpot's panel would lie on the pages";
  EXPECT_FALSE(scene::find("Info/Pages/Sheet/View/Page/Must Hit")) << "none is played for";
  EXPECT_FALSE(d.sees("Banners/Stage/Banner 1"));
}

TEST_F(Yarnock, TheLightRestsOnALampOfTheDrawnSymbolAndTheSkillLeadsToTheNextLevel) {
  server.m_iMainSpinType = YrnK_LocalServer::BonusGame;
  server.m_iBonusSpinState = int32_t(yarnock::BonusSymbol::ULTRA_SKILL);
  d.tap("SlotBar/SpinBtn");
  ASSERT_TRUE(start());
  ASSERT_TRUE(d.until([this] { return d.sees("Fight/Won"); }, 30));
  EXPECT_TRUE(shinesAlone(yarnock::BonusSymbol::ULTRA_SKILL));
  EXPECT_EQ(d.read("Fight/Won"), "x50");
  ASSERT_TRUE(d.until([this] { return d.read("Level/Number") == "2"; }, 15));
  server.m_iBonusSpinState = int32_t(yarnock::BonusSymbol::EXIT);
  playOut();
  EXPECT_EQ(round.step(), SlotRound::WAIT_SPIN_CLICK);
}

}  // namespace
