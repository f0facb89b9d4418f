/*
 * Plays Kestrane from its buttons and checks what the scene, the data and the server then show.
 * The offline tests choose canned scripts, so the outcome of a spin is known beforehand. The
 * visits run against a test server that deals rounds, delays or patches messages and drops the
 * connection. Both wait with until for a state before they tap, since a button works only once the
 * game has come that far.
 */
#include "games/slots/kestrane/main_game.h"

#include <gtest/gtest.h>

#include "app/config/game_error_code.h"
#include "app/top/top_view_model.h"
#include "engine/scene/scene.h"
#include "framework/game/core/ratio_ctrl.h"
#include "games/slots/kestrane/action_ctrl.h"
#include "games/slots/kestrane/wheel_mgr.h"
#include "games/test/game_visit.h"

namespace Kestrane {
namespace {

void chooseOffline(Driver& d, std::string_view words) {
  // An entry is picked by its exact label; if none matches, nothing is clicked and the script
  // stays as it was.
  d.tap("LocalPanel/CheatBtn");
  for (const Ref<Button>& entry : scene::find("LocalPanel/CheatBtn/MenuBg/List")->below<Button>())
    if (entry->object().first<Label>()->text == words) entry->click();
  d.step(2);
}

TEST(KestraneActions, RangesRunThereAndBack) {
  using Ctrl = Ksn_ActionCtrl;
  // The range is given from 5 down to 2; the second form runs down and up again and shows the
  // turning frame 2 twice.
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
  chooseOffline(d, "Free game, again");
  tap("MainGroup/Spin");
  ASSERT_TRUE(d.until([&] { return hub.m_ListenMgr->Get_BoolIsListen(); }, 5));
  // Only the last reel is still to stop while the game listens; the fourth, index 3, has stopped.
  EXPECT_TRUE(hub.m_WheelMgr->m_vecReel[3]->GetIsStop());
  d.run(0.5), d.picture("kestrane_listen.png");
  tap("MainGroup/Start");
  EXPECT_EQ(d.read("Announcement/Board/Games"), "12");
  ASSERT_TRUE(d.until([&] { return game->m_FreeGame->m_FreeObj->m_goTriggerFreeParticleTrail->activeSelf(); }, 30));
  EXPECT_EQ(d.read("Retrigger/Board/Games"), "12");
  d.run(0.5), d.picture("kestrane_retrigger.png");
  // Without a fixed rate the multiplier is the number of the spin. The script wins at spins 3, 8
  // and 9 on the first level, so spin 12 is the first win at ten or more and opens the second
  // board.
  ASSERT_TRUE(d.until([&] { return box.m_aryMultiBoard[1]->activeSelf(); }, 200));
  EXPECT_EQ(d.read("Box 2/Number"), "12x");
  d.run(0.6), d.picture("kestrane_multiplied.png");
  tap("MainGroup/Take");
  // Twelve spins and twelve added make 24, and the script's last spin wins, so the third level's
  // box shows 24x.
  EXPECT_EQ(d.read("Box 3/Number"), "24x");
  ASSERT_TRUE(d.until([game] { return game->m_stu == Ksn_MainGame::WAIT_SPIN_CLICK; }, 5));
  // In the free game the number reads like 12x; x1 shows that the box was reset at its end.
  EXPECT_EQ(box.m_textMupleNumber[0]->text, "x1");

  // Announcement and multiplier show the second time too.
  chooseOffline(d, "Free game");
  tap("MainGroup/Spin");
  d.until([&] { return d.canTap("MainGroup/Start"); }, 30);
  EXPECT_FLOAT_EQ(scene::find("Announcement/Board")->scale().x, 1);
  tap("MainGroup/Start");
  d.until([&] { return box.m_aryMultiBoard[0]->activeSelf(); }, 30);
  d.run(0.7);
  EXPECT_GT(scene::find("Boards/Level 1/Board")->scale().x, 1);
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
  // The starting script wins 10, then 10000, so this waits for the second automatic spin.
  ASSERT_TRUE(d.until([&] { return hub.data.m_iTotalWin == 10000; }, 10));
  EXPECT_TRUE(d.until([&] { return hub.m_WheelMgr->m_bAllStop; }, 0.7));
  chooseOffline(d, "Free game");
  ASSERT_TRUE(d.until([&] { return hub.m_ListenMgr->Get_BoolIsListen(); }, 40));
  EXPECT_TRUE(d.until([&] { return d.canTap("MainGroup/Start"); }, 20));
}

TEST(KestraneVisit, TheGateStopAndARefusalAllEndAtRest) {
  GameVisit visit({"kestrane"});
  Driver& d = visit.d;
  visit.enter(gamePlayers().at(0));
  Ksn_GameManager& hub = *scene::one<Ksn_GameManager>();
  const auto confirm = [&](int32_t message) {
    d.until([=] { return TopViewModel::Instance().IsShowMessageUI(plexaslib::GameErrorCode::GetMsg(message)); }, 5);
    d.run(0.3);
    d.tap("MessageBox/Window/Btn_Confirm");
    visit.comeToRest();
  };

  // A credit equal to the maximum is already too much, and no spin (command 10) may reach the
  // server.
  hub.data.m_ThemeInfo.m_iMaxGate = hub.Link->money();
  d.tap("MainGroup/Spin");
  confirm(plexaslib::GameErrorCode::JOINGAME_MONEY_IS_ABOVE_MAXIMUM);
  EXPECT_EQ(visit.server.count("game<10"), 0);
  hub.data.m_ThemeInfo.m_iMaxGate = 0;

  visit.server.deal("lose");
  d.tap("MainGroup/Spin");
  d.until([&] { return d.canTap("MainGroup/Stop"); }, 2);
  d.tap("MainGroup/Stop");
  d.until([&] { return hub.m_WheelMgr->m_bAllStop; }, 0.7);
  visit.comeToRest();
  visit.expectCredit();

  const int32_t before = hub.m_WheelMgr->symbolOf(7), counter = hub.Link->count.now;
  // The late notice keeps the client believing in its old credit, so the spin goes out and the
  // server refuses it.
  visit.server.fault("base>25", "delay", "4");
  visit.server.tell("money 0");  // behind the client's back
  d.tap("MainGroup/Spin");
  confirm(plexaslib::GameErrorCode::ERRORID_COIN_NOT_ENOUGH);
  EXPECT_EQ(hub.m_WheelMgr->symbolOf(7), before);
  // Only the lost round was settled; the refused spin asks for no settlement but still uses up one
  // count.
  EXPECT_EQ(visit.server.count("game<11"), 1);
  EXPECT_EQ(hub.Link->count.now, counter + 1);
}

TEST(KestraneVisit, AWinStaysInTheCreditThoughItsNoticeIsLate) {
  GameVisit visit({"kestrane"});
  Driver& d = visit.d;
  const GamePlayer player = gamePlayers().at(0);
  visit.enter(player);
  visit.server.fault("base>25", "delay", "0.5", -1);
  for (const char* deal : {"win", "big"}) {
    visit.play(deal);
    const std::string right = d.read(player.credit);
    // The credit is read at each of 150 frames, to catch a jump when the late notice arrives.
    for (int frames = 0; frames < 150; ++frames, d.step()) ASSERT_EQ(d.read(player.credit), right) << deal;
  }

  PX_U_GameDownBar& bar = *scene::one<Ksn_GameManager>()->m_SlotBar;
  bar.OnPositiveBtnClicked();
  const int32_t bet = bar.GetNowTotalBet();
  // After the bet just 1 is left, too little for the same bet again until the big win is added.
  visit.server.tell("money " + std::to_string(bet + 1));
  d.run(1);
  visit.play("big");
  EXPECT_EQ(bar.GetNowTotalBet(), bet) << "the win covers it";

  visit.server.deal("lose");
  d.tap("MainGroup/Spin");
  visit.server.tell("money +7000");
  d.run(0.3);
  d.tap("MessageBox/Window/Btn_Confirm");
  visit.comeToRest();
  visit.expectCredit();
}

TEST(KestraneVisit, AFreeGameGoesOnAfterTheConnectionWasLost) {
  GameVisit visit({"kestrane"});
  visit.enter(gamePlayers().at(0));
  visit.server.deal("free");
  visit.server.fault("game>11", "patch", "0:FFFFFFFF");  // a settlement is used whatever its result says
  visit.d.tap("MainGroup/Spin");
  const auto data = []() -> const Ksn_GameData& { return scene::one<Ksn_GameManager>()->data; };
  ASSERT_TRUE(visit.d.until([&] { return data().m_iNextStatus == PLAYER_STATE_FREEGAME_START; }, 30));
  // Drops the connection before the first free spin and again after the third. The resumed game
  // must offer Start both times, with status START for 0 and SPIN for 3.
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

TEST(KestraneVisit, TellsMustHitWinsInCreditsAlsoAfterAGameInWhichOneIsWorthLess) {
  GameVisit visit({"kestrane"}, {}, {"--operator", "ratio"});
  const auto newestWin = [&] {
    if (!visit.d.sees("Winners/View/List")) visit.d.tap("Board/Body");
    visit.run(0.5);
    return visit.d.read("Winners/View/List/Row/Amount");
  };
  visit.enter(gamePlayers().at(0));
  visit.play("musthit");
  const std::string won = newestWin();
  visit.leave();
  // As if another game had set its own ratio; the amount stays the same only if entering puts the
  // operator's back.
  pX_RatioCtrl::Instance().Ratio(1);
  visit.enter(gamePlayers().at(0));
  EXPECT_EQ(newestWin(), won);
}

}  // namespace
}  // namespace Kestrane
