#include "games/slots/common/splash/splash_free_game.h"

void SplashFreeGame::reset() {
  Counter->reset();
  Look->reset();
}

Routine SplashFreeGame::darkenIn(double secs) {
  constexpr float kFadeTime = 0.25f;
  co_await seconds(secs - kFadeTime);
  Look->fade(1, kFadeTime);
  co_await seconds(kFadeTime);
}

void SplashFreeGame::changeLook(bool isFree) {
  constexpr float kFadeTime = 0.5f;
  Look->show(isFree);
  Look->dim(1);
  Look->fade(0, kFadeTime);
}

void SplashFreeGame::showCount() { Counter->UpdateFreeTimes(data().m_iFreeGameRunCnt, data().m_iFreeGameTotalCnt); }

bool SplashFreeGame::goesOn() const { return data().m_iFreeGameRunCnt < data().m_iFreeGameTotalCnt; }

Routine SplashFreeGame::stopReels() {
  const bool isHurried = mayHurry() && Round->Bars->isTurboMode();
  co_await seconds(isHurried ? Round->rules.turboWait : Round->rules.stopWait);
  isHurried ? reels().StopAllNow(data().m_vecReelMatrix) : reels().Stop(data().m_vecReelMatrix);
}

Routine SplashFreeGame::beforeTotal() {
  Round->clearShow();
  return leave();
}

Routine SplashFreeGame::showTotal() {
  if (data().m_iTotalWin > 0) co_await SlotFreeGame::showTotal();
}

Routine SplashFreeGame::waitForTake() {
  constexpr double kRollTime = 0.5;
  if (data().m_iTotalWin < 1) co_return;
  Round->Bars->bottom().SetWinMoneyRollingTime(kRollTime);
  co_await SlotFreeGame::waitForTake();
  Round->WinMgr->Clear();
  sounds().PlayBGM("BGM_MAIN");
  co_await seconds(kRollTime);
}

Routine SplashFreeGame::turnOut() {
  if (data().m_iTotalWin < 1) sounds().PlayBGM("BGM_MAIN");
  co_return;
}
