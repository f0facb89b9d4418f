#include "games/slots/kestrane/main_game.h"

#include <gtest/gtest.h>

#include "engine/scene/scene.h"
#include "games/slots/kestrane/action_ctrl.h"
#include "games/slots/kestrane/wheel_mgr.h"
#include "games/test/game_visit.h"

namespace Kestrane {
namespace {

TEST(KestraneActions, RangesRunThereAndBack) {
  using Ctrl = Ksn_ActionCtrl;
  EXPECT_EQ((Ctrl::PlaySetting{5, 2, Ctrl::_0123}.frames()), (std::vector{2, 3, 4, 5}));
  EXPECT_EQ((Ctrl::PlaySetting{5, 2, Ctrl::_3210_0123}.frames()), (std::vector{5, 4, 3, 2, 2, 3, 4, 5}));
}

TEST(KestraneOffline, TheLastReelListensAndTheFreeGameIsWonAgain) {
  Driver d("kestrane");
  const Ref<Ksn_MainGame> game = scene::one<Ksn_MainGame>();
  const Ksn_GameManager& hub = *game->gameManager;
  const KSN_FreeAnimatorState& box = *game->m_FreeGame->FreeAnimatorState;
  const auto tap = [&d](const char* button) {
    ASSERT_TRUE(d.until([&] { return d.canTap(button); }, 300)) << button;
    d.tap(button);
  };
  ASSERT_TRUE(d.until([game] { return game->m_stu == Ksn_MainGame::WAIT_SPIN_CLICK; }, 5));
  game->m_Cheats->chosen(CHEATKEY_FreeToFree);
  tap("MainGroup/Spin");
  ASSERT_TRUE(d.until([&] { return hub.m_ListenMgr->Get_BoolIsListen(); }, 5));
  EXPECT_TRUE(hub.m_WheelMgr->m_vecReel[3]->GetIsStop());
  d.run(0.5), d.picture("kestrane_listen.png");
  tap("MainGroup/Start");
  EXPECT_EQ(d.read("Announcement/Board/Games"), "12");
  ASSERT_TRUE(d.until([&] { return game->m_FreeGame->m_FreeObj->m_goTriggerFreeParticleTrail->activeSelf(); }, 30));
  EXPECT_EQ(d.read("Retrigger/Board/Games"), "12");
  d.run(0.5), d.picture("kestrane_retrigger.png");
  ASSERT_TRUE(d.until([&] { return box.m_aryMultiBoard[1]->activeSelf(); }, 200));
  EXPECT_EQ(d.read("Box 2/Number"), "12x");
  d.run(0.6), d.picture("kestrane_multiplied.png");
  tap("MainGroup/Take");
  EXPECT_EQ(d.read("Box 3/Number"), "24x");
  ASSERT_TRUE(d.until([game] { return game->m_stu == Ksn_MainGame::WAIT_SPIN_CLICK; }, 5));
  EXPECT_EQ(box.m_textMupleNumber[0]->text, "x1");
}

TEST(KestraneOffline, FastModeAndAutoSpinStillListen) {
  Driver d("kestrane");
  const Ref<Ksn_MainGame> game = scene::one<Ksn_MainGame>();
  const Ksn_GameManager& hub = *game->gameManager;
  d.run(3);
  game->m_Info->ShowInfo();
  d.run(1), d.picture("kestrane_info.png");
  game->m_Info->HideInfo();
  d.run(1);
  hub.m_SlotBar->OnFastBtnClicked(true);
  hub.m_SlotBar->OnSpinNumberBtnClicked(10);
  ASSERT_TRUE(d.until([&] { return hub.data.m_iTotalWin == 10000; }, 10));
  EXPECT_TRUE(d.until([&] { return hub.m_WheelMgr->m_bAllStop; }, 0.7));
  game->m_Cheats->chosen(CHEATKEY_SCATTER5);
  ASSERT_TRUE(d.until([&] { return hub.m_ListenMgr->Get_BoolIsListen(); }, 40));
  EXPECT_TRUE(d.until([&] { return d.canTap("MainGroup/Start"); }, 20));
}

TEST(KestraneVisit, AFreeGameGoesOnAfterTheConnectionWasLost) {
  GameVisit visit({"kestrane"});
  visit.enter(gamePlayers().at(0));
  visit.server.deal("free");
  visit.d.tap("MainGroup/Spin");
  const auto data = []() -> const Ksn_GameData& { return scene::one<Ksn_GameManager>()->data; };
  for (const int32_t played : {0, 3}) {
    ASSERT_TRUE(
        visit.d.until([&] { return data().m_iNextStatus != 0 && data().m_iFreeCurrentRunTimes == played; }, 90));
    visit.server.tell("script drop");
    visit.d.run(3);
    ASSERT_TRUE(visit.d.until([&] { return visit.d.canTap("MainGroup/Start"); }, 60));
    visit.d.run(2), visit.picture("resumed_" + std::to_string(played));
    EXPECT_EQ(data().m_iNextStatus, played ? PLAYER_STATE_FREEGAME_SPIN : PLAYER_STATE_FREEGAME_START);
    EXPECT_EQ(data().m_iFreeCurrentRunTimes, played);
    visit.d.tap("MainGroup/Start");
  }
  EXPECT_TRUE(visit.d.until([&] { return visit.d.canTap("MainGroup/Take"); }, 300));
}

}  // namespace
}  // namespace Kestrane
