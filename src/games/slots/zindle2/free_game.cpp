#include "games/slots/zindle2/free_game.h"

#include "games/slots/common/fa/free_ui_mgr.h"
#include "games/slots/common/fa/result_show_mgr.h"
#include "games/slots/common/fa/win_mgr.h"
#include "games/slots/common/round/free_look.h"
#include "games/slots/common/rules/bets.h"
#include "games/slots/zindle2/main_game.h"
#include "games/slots/zindle2/rules/features.h"
#include "games/slots/zindle2/wheel_mgr.h"

REGISTER_COMPONENT(ZDL2_FreeGame)

Routine ZDL2_FreeGame::play(bool isRecovery) {
  constexpr double kWinRollTime = 2;
  ZDL2_MainGame& game = *MainGame;
  SlotBars& bars = *game.Bars;
  m_iWinMoney = game.play.m_iTotalWin;
  bars.bottom().SetWinMoneyRollingTime(kWinRollTime);
  game.SndMgr->StopMusic();
  if (!isRecovery) {
    game.play.m_iFreeGameRunCnt = 0;
    game.play.m_iFreeGameTotalCnt = game.spin().HitFreeTimes;
    co_await showScatter();
  }
  game.showJackpotBoard(false);
  if (isRecovery)
    FreeUIMgr->BgCtrl->show(true), dress();
  else
    co_await FreeUIMgr->flash(true, {this, &ZDL2_FreeGame::dress});
  FreeUIMgr->ShowFreeTimesTitle(game.play.m_iFreeGameRunCnt, game.play.m_iFreeGameTotalCnt);
  co_await seconds(FreeUIMgr->titleTime());
  co_await FreeUIMgr->dropGoldBats();
  game.SndMgr->PlayBGM("BGM_FREE");
  co_await bars.waitForStart();

  do co_await spin();
  while (game.spin().HitFreeTimes >= 1 || game.play.m_iState == ZDL2_Protocol::GAME_STU_FREEGAME);

  // They always end with a panel, however little they have won.
  FreeUIMgr->HideGoldBat();
  const int tier = std::max(game.WinMgr->tierOf(slot::winRate(m_iWinMoney, game.play.m_iTotalBet)), 0);
  if (tier > 0) game.SndMgr->StopMusic();
  co_await game.Panels->ShowPanel(tier, m_iWinMoney);
  game._updUsrMoney();
  co_await bars.waitForTake();
  bars.bottom().SetWinMoney(m_iWinMoney = 0);
  co_await seconds(kWinRollTime);
  co_await FreeUIMgr->flash(false, {this, &ZDL2_FreeGame::backToMain});
}

// Scatters that a fa has covered come back first.
Routine ZDL2_FreeGame::showScatter() {
  ZDL2_MainGame& game = *MainGame;
  game.Results->HideAllLines();
  game.Reels->ShowMaskAll();
  game.SndMgr->Play("SE_TO_SCATTER");
  co_await game.Results->ShowTurnToChgSyb(fa::cellsOf(game.spin().vecMainFace, fa::kScatter), {fa::kGold, fa::kSilver},
                                          fa::kScatter);
  co_await game.Results->ShowScatterResult();
}

void ZDL2_FreeGame::dress() {
  initShow(false);
  MainGame->Bars->SetAllBtnsDisable(true);
  MainGame->Bars->SetBtnState(SlotBars::START_UNENABLE);
}

Routine ZDL2_FreeGame::spin() {
  using enum ZDL2_Protocol::Command;
  ZDL2_MainGame& game = *MainGame;
  initShow(true);
  updateFreeGameCounter();
  game.ask(ZD2_U2G_FREEGAME_SPIN_REQ, ZD2_G2U_FREEGAME_SPIN_ACK, game.counter()).resent();
  game.Reels->Spin();
  co_await game.answer();
  FreeUIMgr->showCount(game.play.m_iFreeGameRunCnt, 0);
  co_await stopReels();
  co_await game.showFeatures(true);

  game.ask(ZD2_U2G_FREEGAME_SETTLE_REQ, ZD2_G2U_FREEGAME_SETTLE_ACK, game.counter()).resent();
  co_await game.answer();
  updateFreeGameCounter();
  co_await game.showLines();
  m_iWinMoney += game.play.m_iTotalWin;
  game.Bars->bottom().SetWinMoneyNow(m_iWinMoney);

  if (game.spin().HitFreeTimes >= 1) {
    co_await showScatter();
    game.SndMgr->Play("SE_FREE_TOTAL_ADD");
    const int32_t times = game.spin().HitFreeTimes;
    co_await FreeUIMgr->ShowAddFreeTimes(times == 20 ? "+20" : times == 50 ? "+50" : "+10");
  } else if (game.play.m_iTotalWin >= 1) {
    co_await game.Results->ShowWinAni();
  }
}

Routine ZDL2_FreeGame::stopReels() {
  ZDL2_MainGame& game = *MainGame;
  std::vector<int> golden;
  for (int reel = 0; reel < slot::kReels; ++reel)
    if (fa::isAllGold(game.play.m_vecReelMatrix, reel)) golden.push_back(reel);
  if (!golden.empty()) {
    game.SndMgr->Play("SE_GOLDBAT_EXTEND");
    game.SndMgr->Play("VOICE_GOLDBAT_EXTEND");
    co_await FreeUIMgr->ShowGoldBatEfft(golden);
  }
  game.Reels->Stop(game.play.m_vecReelMatrix);
  co_await game.Reels->atRest();
}

void ZDL2_FreeGame::initShow(bool stopSound) {
  MainGame->clearShow();
  MainGame->Bars->bottom().SetWinMoneyNow(m_iWinMoney);
  if (stopSound) MainGame->SndMgr->StopSound();
}

void ZDL2_FreeGame::updateFreeGameCounter() {
  FreeUIMgr->showCount(MainGame->play.m_iFreeGameRunCnt, MainGame->play.m_iFreeGameTotalCnt);
}

void ZDL2_FreeGame::backToMain() {
  ZDL2_MainGame& game = *MainGame;
  game.Bars->SetBtnState(SlotBars::DISABLE);
  initShow(true);
  game.Reels->SetEndFace(game.play.m_vecReelMatrix = game.play.m_vecCopyForMainFace);
  game.SndMgr->StopMusic();
  game.SndMgr->PlayBGM("BGM_MAIN");
  game.showJackpotBoard(true);
}

void ZDL2_FreeGame::reset() {
  FreeUIMgr->BgCtrl->reset();
  FreeUIMgr->HideFreeUI();
  MainGame->showJackpotBoard(true);
}
