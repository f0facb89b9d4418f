#include "games/slots/common/splash/splash_free_game.h"

#include <algorithm>

void SplashFreeGame::reset() {
  Counter->reset();
  Look->reset();
}

void SplashFreeGame::changeLook(bool isFree) {
  constexpr float kFadeTime = 0.5f;
  Look->show(isFree);
  Look->dim(1);
  Look->fade(0, kFadeTime);
}

Routine SplashFreeGame::play(bool isRecovered) {
  if (isRecovered) {
    ShowRecover();
    co_await Round->Bars->waitForStart();
  } else {
    co_await ShowOpening();
  }
  Round->Bars->SetBtnState(SlotBars::SPIN_UNENABLE);
  while (m_iFreeCurTimes < m_iFreeTotalTimes) co_await spin();
  co_await EndingAnim();
}

Routine SplashFreeGame::spin() {
  ReelSet& reels = *Round->WheelMgr;
  Round->clearShow();
  Round->Bars->bottom().SetWinMoneyNow(m_uiFreeTotalWin);
  Round->requestFreeSpin();
  reels.Spin();
  Round->SndMgr->Play("SE_SPIN_START");
  co_await Round->answer();
  Counter->UpdateFreeTimes(m_iFreeCurTimes, m_iFreeTotalTimes);
  const bool isHurried = mayHurry() && Round->Bars->isTurboMode();
  co_await seconds(isHurried ? Round->rules.turboWait : Round->rules.stopWait);
  isHurried ? reels.StopAllNow(Round->play.m_vecReelMatrix) : reels.Stop(Round->play.m_vecReelMatrix);
  co_await reels.atRest();
  Round->requestFreeSettle();
  co_await Round->answer();
  co_await Round->showSpin(m_uiFreeTotalWin);
  if (Round->play.m_iState == Round->rules.jackpotState && m_iFreeCurTimes < m_iFreeTotalTimes)
    co_await Round->jackpotGame();
}

Routine SplashFreeGame::EndingAnim() {
  constexpr double kRollTime = 0.5;
  SlotBars& bars = *Round->Bars;
  Round->clearShow();
  co_await leave();
  Round->play.m_iTotalWin = m_uiFreeTotalWin;
  if (m_uiFreeTotalWin < 1) co_return Round->SndMgr->PlayBGM("BGM_MAIN");
  co_await Round->showBanner(std::max(Round->WinMgr->tierOf(Round->rate()), 0), m_uiFreeTotalWin, true);
  co_await bars.waitForTake();
  Round->SndMgr->Play("SE_TAKE");
  Round->WinMgr->Clear();
  bars.bottom().SetWinMoneyRollingTime(kRollTime);
  bars.bottom().SetWinMoney(0);
  Round->SndMgr->PlayBGM("BGM_MAIN");
  co_await seconds(kRollTime);
}
