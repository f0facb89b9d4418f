#include "games/slots/voskarn/free_game.h"

#include <algorithm>

#include "games/slots/common/round/free_counter.h"
#include "games/slots/common/round/free_look.h"
#include "games/slots/common/rules/bets.h"
#include "games/slots/voskarn/free_select_btn_mgr.h"
#include "games/slots/voskarn/free_ui_mgr.h"
#include "games/slots/voskarn/main_game.h"
#include "games/slots/voskarn/result_show_mgr.h"
#include "games/slots/voskarn/wheel_mgr.h"

REGISTER_COMPONENT(Vkrn_FreeGame)

Routine Vkrn_FreeGame::play(bool isUnderWay) {
  Vkrn_MainGame& game = *MainGame;
  game.Bars->hideTurboPanel(true);
  game.Bars->bottom().SetWinMoneyRollingTime(1.5);
  game.SndMgr->StopMusic();
  m_iWinMoney = game.play.m_iTotalWin;
  if (isUnderWay) {
    dress();
    co_await game.Bars->clicked(SlotBars::WAIT_TO_START, &SlotBars::startClicked);
  } else {
    if (!game.isResuming()) co_await showScatter();
    co_await choose();
  }
  game.Bars->SetBtnState(SlotBars::SPIN_UNENABLE);
  game.SndMgr->PlayBGM("BGM_FREE");

  do co_await spin();
  while (m_spin.m_iHitFreeTimes >= 1 || game.play.m_iState == Vkrn_Protocol::GAME_STU_FREEGAME);

  co_await showYouWin();
  co_await game.Bars->clicked(SlotBars::WAIT_TO_TAKE, &SlotBars::takeClicked);
  co_await turnToMain();
}

Routine Vkrn_FreeGame::showScatter() {
  const double due = Clock::now() + MainGame->SndMgr->lengthOf("SE_TO_FREE") - 1;
  MainGame->SndMgr->Play("SE_TO_FREE");
  co_await MainGame->Results->ShowScatterResult();
  co_await seconds(due - Clock::now());
}

Routine Vkrn_FreeGame::choose() {
  Vkrn_MainGame& game = *MainGame;
  game.Bars->SetBtnState(SlotBars::SPIN_UNENABLE);
  co_await FreeSelectBtnMgr->ShowBtnList();
  game.SndMgr->StopDelayPlay();
  game.SndMgr->StopMusic();
  game.SndMgr->Play("SE_SELECT_EFFECT");
  game.Reels->m_WildMode = FreeSelectBtnMgr->SelectMode();
  game.ask(Vkrn_Protocol::U2G_FREEGAME_START_REQ, Vkrn_Protocol::G2U_FREEGAME_START_ACK, game.counter(),
           uint8_t(game.Reels->m_WildMode));
  co_await seconds(1);
  co_await game.answer();

  game.SndMgr->Play("SE_SELECT_TO_FREE");
  game.play.m_iFreeGameRunCnt = 0;
  game.clearShow();
  dress();
  co_await FreeSelectBtnMgr->FadeOut();
  co_await seconds(0.5);
}

void Vkrn_FreeGame::dress() {
  BgCtrl->show(true);
  MainGame->Bars->SetAllBtnsDisable(true);
  Counter->ShowFreeTimes(MainGame->play.m_iFreeGameTotalCnt, MainGame->play.m_iFreeGameRunCnt);
}

void Vkrn_FreeGame::showCount() {
  Counter->UpdateFreeTimes(MainGame->play.m_iFreeGameRunCnt, MainGame->play.m_iFreeGameTotalCnt);
}

Routine Vkrn_FreeGame::spin() {
  using enum Vkrn_Protocol::Command;
  Vkrn_MainGame& game = *MainGame;
  game.clearShow();
  game.Bars->bottom().SetWinMoneyNow(m_iWinMoney);
  game.SndMgr->StopSound();
  showCount();
  game.ask(U2G_FREEGAME_SPIN_REQ, G2U_FREEGAME_SPIN_ACK, game.counter()).resent();
  game.Reels->Spin();
  co_await game.answer();
  Counter->UpdateFreeTimes(game.play.m_iFreeGameRunCnt, 0);  // more of them are announced after the spin
  game.Reels->Stop(game.play.m_vecReelMatrix);
  co_await game.Reels->atRest();

  if (m_spin.m_iFeatureWin >= 1) {
    game.SndMgr->Play("SE_FREE_FEATURE");
    co_await game.Results->ShowMoneyBagFeature({this, [this] {
                                                  FreeUIMgr->ShowWinNum(m_spin.m_iFeatureWin, false);
                                                  pay(m_spin.m_iFeatureWin);
                                                }});
  }
  game.ask(U2G_FREEGAME_SETTLE_REQ, G2U_FREEGAME_SETTLE_ACK, game.counter()).resent();
  co_await game.answer();
  if (m_spin.m_iTotalWin > m_spin.m_iFeatureWin) co_await showResult();
  m_iWinMoney += m_spin.m_iTotalWin;
  game.Bars->bottom().SetWinMoneyNow(m_iWinMoney);
  FreeUIMgr->HideWinNum();

  if (m_spin.m_iHitFreeTimes < 1) co_return;
  co_await showScatter();
  game.SndMgr->Play("SE_FREE_TOTAL_ADD");
  co_await FreeUIMgr->ShowAddFreeTimes(m_spin.m_iHitFreeTimes);
  showCount();
  co_await seconds(1);
}

Routine Vkrn_FreeGame::showResult() {
  if (m_spin.m_iWildOdds < 1) {
    MainGame->playOddsSound();
  } else {
    MainGame->SndMgr->Play("SE_WILD_WIN");
    invoke({this, &Vkrn_FreeGame::showWildOdds}, 0.5);
  }
  pay(m_spin.m_iTotalWin - m_spin.m_iFeatureWin);
  FreeUIMgr->ShowWinNum(m_spin.m_iTotalWin, m_spin.m_iFeatureWin > 0);
  return MainGame->Results->ShowResult(m_spin.m_vecLineInfo);
}

void Vkrn_FreeGame::showWildOdds() {
  const int32_t odds = m_spin.m_iWildOdds;
  FreeUIMgr->ShowWildOdds(odds);
  const auto mode = std::ranges::find(m_arrFreeModeOddsInfo, MainGame->Reels->m_WildMode, &ModeOdds::freeMode);
  if (mode == m_arrFreeModeOddsInfo.end()) return;
  MainGame->SndMgr->Play(odds >= mode->bigOdds     ? "SE_WILD_BIG_ODDS"
                         : odds < mode->middleOdds ? "SE_WILD_SMALL_ODDS"
                                                   : "SE_WILD_MIDDLE_ODDS");
}

void Vkrn_FreeGame::pay(int32_t win) {
  MainGame->Bars->AddMoneyNow(win);
  MainGame->Bars->bottom().AddWinMoney(win);
}

// They always end with a banner, however little they have won.
Routine Vkrn_FreeGame::showYouWin() {
  Vkrn_MainGame& game = *MainGame;
  co_await seconds(1);
  const int tier = game.WinMgr->tierOf(slot::winRate(m_iWinMoney, game.play.m_iTotalBet));
  co_await game.showBanner(std::max(tier, 0), m_iWinMoney, true);
  game._updUsrMoney();
}

Routine Vkrn_FreeGame::turnToMain() {
  constexpr float kToDark = 0.3f, kToLight = 0.5f;
  Vkrn_MainGame& game = *MainGame;
  SpinBar& bar = game.Bars->bottom();
  game.SndMgr->Play("SE_TAKE");
  game.Bars->SetBtnState(SlotBars::TAKE_UNENABLE);
  bar.SetWinMoney(0);
  co_await seconds(2);
  bar.SetWinMoneyNow(0);
  Counter->HideFreeTimes();
  BgCtrl->fade(1, kToDark);
  co_await seconds(kToDark);

  game.Reels->m_WildMode = Vkrn_Protocol::Green;
  game.Bars->SetBtnState(SlotBars::DISABLE);
  BgCtrl->show(false);
  game.clearShow();
  game.Reels->SetEndFace(game.play.m_vecReelMatrix = game.play.m_vecCopyForMainFace);
  game.SndMgr->StopSound();
  game.Bars->hideTurboPanel(false);
  bar.SetWinMoneyRollingTime(2);
  game.SndMgr->PlayBGM("BGM_MAIN");
  BgCtrl->fade(0, kToLight);
  co_await seconds(kToLight);
  FreeUIMgr->Clear();
}

void Vkrn_FreeGame::reset() {
  cancelInvokes();
  BgCtrl->reset();
  Counter->reset();
  FreeSelectBtnMgr->Clear();
  FreeUIMgr->Clear();
}
