#include "games/slots/zindle/free_game.h"

#include "framework/game/downbar/game_down_bar.h"
#include "games/slots/common/fa/free_ui_mgr.h"
#include "games/slots/common/fa/result_show_mgr.h"
#include "games/slots/common/fa/win_mgr.h"
#include "games/slots/common/round/free_look.h"
#include "games/slots/common/rules/bets.h"
#include "games/slots/zindle/main_game.h"
#include "games/slots/zindle/rules/gold.h"
#include "games/slots/zindle/wheel_mgr.h"

REGISTER_COMPONENT(Zindle_FreeGame)

Routine Zindle_FreeGame::play(bool isRecovery) {
  Zindle_MainGame& game = *MainGame;
  SlotBars& bars = *game.Bars;
  m_iWinMoney = game.play.m_iTotalWin;
  if (!isRecovery) {
    game.play.m_iFreeGameRunCnt = 0;
    game.play.m_iFreeGameTotalCnt = game.spin().mMainHitFGTimes;
    co_await showScatter();
  }
  co_await turnIn(true);
  game.SndMgr->PlayBGM("BGM_FREE");
  co_await seconds(0.5);
  FreeUIMgr->ShowFreeTimesTitle(game.play.m_iFreeGameRunCnt, game.play.m_iFreeGameTotalCnt);
  game.SndMgr->Play("SE_BAT_DROP");
  co_await FreeUIMgr->dropGoldBats();
  co_await bars.clicked(SlotBars::WAIT_TO_START, &SlotBars::startClicked);
  updateFreeGameCounter(true);
  bars.SetBtnState(SlotBars::SHOW_FREE_TIME);

  while (game.play.m_iState == Zindle_Protocol::GAME_STU_FREEGAME) co_await spin();

  initShow();
  co_await game.Panels->ShowPanel(std::max(game.Panels->tierOf(slot::winRate(m_iWinMoney, game.play.m_iTotalBet)), 0),
                                  m_iWinMoney);
  game._updUsrMoney();
  co_await bars.waitForTake();
  game.SndMgr->Play("SE_TAKE");
  bars.bottom().SetWinMoney(m_iWinMoney = 0);
  co_await seconds(1);
  co_await turnIn(false);
  game.SndMgr->PlayBGM("BGM_MAIN");
}

// Scatters that gold has covered come back first.
Routine Zindle_FreeGame::showScatter() {
  Zindle_MainGame& game = *MainGame;
  game.Results->HideAllLines();
  game.Reels->ShowMaskAll();
  const std::vector<int> scatters = fa::cellsOf(game.spin().mMainReelFace, fa::kScatter);
  if (game.Reels->count(fa::kScatter) < int(scatters.size())) game.SndMgr->Play("SE_TO_SCATTER");
  co_await game.Results->ShowTurnToChgSyb(scatters, {fa::kGold}, fa::kScatter);
  co_await game.Results->ShowScatterResult();
}

// Behind the great bat one look gives way to the other.
Routine Zindle_FreeGame::turnIn(bool toFree) {
  Zindle_MainGame& game = *MainGame;
  game.SndMgr->StopMusic();
  game.SndMgr->Play("SE_TURN_IN");
  FGTurnInAni->object().setActive(true);
  FGTurnInAni->play(toFree ? "In" : "Back");
  co_await seconds(FGTurnInAni->lengthOf(toFree ? "In" : "Back"));

  FreeUIMgr->HideFreeUI();
  FreeUIMgr->BgCtrl->show(toFree);
  m_isOn = toFree;
  game.MustHit->show(toFree ? MustHitJackpot::Neither : MustHitJackpot::InPlay);
  if (!toFree) game.play.m_vecReelMatrix = game.play.m_vecCopyForMainFace;
  initShow();
  game.Reels->SetEndFace(game.play.m_vecReelMatrix);
  game.Reels->m_fFirstStopTime = toFree ? m_fFreeFirst : m_fMainFirst;
  game.Reels->m_fReelStopTime = toFree ? m_fFreeStop : m_fMainStop;
  FGTurnInAni->play("Out");
  co_await seconds(FGTurnInAni->lengthOf("Out"));
  FGTurnInAni->object().setActive(false);
}

Routine Zindle_FreeGame::spin() {
  using enum Zindle_Protocol::Command;
  constexpr double kPause = 1.5, kToSettle = 0.3, kLook = 0.5, kToScatter = 2;
  Zindle_MainGame& game = *MainGame;
  initShow();
  game.ask(ZD_U2G_FREE_SPIN_REQ, ZD_G2U_FREE_SPIN_ACK);
  game.SndMgr->Play("SE_SPIN_START");
  game.Reels->Spin();
  co_await game.answer();
  updateFreeGameCounter(false);
  co_await stopReels();
  co_await seconds(kToSettle);
  game.ask(ZD_U2G_FREE_SETTLE_REQ, ZD_G2U_FREE_SETTLE_ACK);
  co_await game.answer();

  co_await game.showGoldFall(true);
  co_await game.showWins();
  m_iWinMoney += game.play.m_iTotalWin;
  game.Bars->bottom().SetWinMoneyNow(m_iWinMoney);
  if (game.play.m_iTotalWin >= 1) co_await seconds(kLook);
  if (game.spin().mMainHitFGTimes >= 1) {
    if (game.play.m_iTotalWin >= 1) co_await seconds(kToScatter);
    co_await showScatter();
    game.SndMgr->Play("SE_FREE_TOTAL_ADD");
    co_await FreeUIMgr->ShowAddFreeTimes("+" + text::number(game.spin().mMainHitFGTimes));
  }
  updateFreeGameCounter(true);
  co_await seconds(kPause);
  if (!game.SndMgr->isBGMPlaying()) game.SndMgr->PlayBGM("BGM_FREE");  // a panel has ended it
}

Routine Zindle_FreeGame::stopReels() {
  Zindle_MainGame& game = *MainGame;
  if (const std::vector<int> golden = zindle::batReels(game.play.m_vecReelMatrix); !golden.empty()) {
    game.SndMgr->Play("SE_GOLDBAT_EXTEND");
    co_await FreeUIMgr->ShowGoldBatEfft(golden);
  }
  game.Reels->Stop(game.play.m_vecReelMatrix);
  co_await game.Reels->atRest();
  co_await game.Reels->flashed();
}

void Zindle_FreeGame::initShow() {
  MainGame->clearShow();
  MainGame->SndMgr->StopSound();
  MainGame->Bars->bottom().SetWinMoneyNow(m_iWinMoney);
}

// Without the total: more free games are told after their spin.
void Zindle_FreeGame::updateFreeGameCounter(bool withTotal) {
  const int32_t played = MainGame->play.m_iFreeGameRunCnt, total = MainGame->play.m_iFreeGameTotalCnt;
  auto& bar = dynamic_cast<PX_U_GameDownBar&>(MainGame->Bars->bottom());
  FreeUIMgr->showCount(played, withTotal ? total : 0);
  withTotal ? bar.SetFreeTime(played, total) : bar.SetNowFreeTime(played);
}

void Zindle_FreeGame::reset() {
  m_isOn = false;
  FreeUIMgr->BgCtrl->reset();
  FreeUIMgr->HideFreeUI();
  FGTurnInAni->object().setActive(false);
  MainGame->Reels->m_fFirstStopTime = m_fMainFirst;
  MainGame->Reels->m_fReelStopTime = m_fMainStop;
}
