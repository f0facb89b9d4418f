#include "games/slots/common/round/slot_free_game.h"

#include "framework/game/client/game_link.h"
#include "games/slots/common/reels/sound_mgr.h"
#include "games/slots/common/round/win_banners.h"

Routine SlotFreeGame::play(bool isRecovered) {
  const Ref<SlotBars> bars = Round->Bars;
  m_iWinMoney = data().m_iTotalWin;
  if (isRecovered) {
    showRecovered();
  } else {
    data().m_iFreeGameRunCnt = 0;
    co_await turnIn();
  }
  co_await waitForStart(isRecovered);
  bars->SetBtnState(SlotBars::SPIN_UNENABLE);
  onStartClick(isRecovered);
  if (isRecovered) {
    co_await enterAgain();
  } else {
    requestStart();
    co_await Round->answer();
    co_await enter();
  }
  playMusic();

  do co_await spin();
  while (data().m_iState == Round->rules.freeState);

  co_await showYouWin();
  co_await bars->waitForTake();
  sounds().StopSoundByOrder(Slot_SoundMgr::kWinChannel);
  sounds().Play("SE_TAKE");
  bars->bottom().SetWinMoney(0);
  co_await turnOut();
}

Routine SlotFreeGame::spin() {
  Round->clearShow();
  Round->Bars->bottom().SetWinMoneyNow(m_iWinMoney);
  co_await beforeSpin();
  showCount();
  requestSpin();
  reels().Spin();
  onSpin();
  sounds().Play("SE_SPIN_START");
  co_await Round->answer();
  showCount();
  co_await stopReels();
  co_await reels().atRest();
  co_await beforeSettle();

  requestSettle();
  onStopped();
  co_await Round->answer();
  if (data().m_iFreeWin > 0) co_await showWin();
  m_iWinMoney += data().m_iFreeWin;
  Round->Bars->bottom().SetWinMoneyNow(m_iWinMoney);
  if (Round->ResultShowMgr) wins().Clear();
  co_await addTimes();
}

Routine SlotFreeGame::stopReels() {
  reels().Stop(data().m_vecReelMatrix);
  co_return;
}

Routine SlotFreeGame::showWin() {
  Round->playWinSound();
  payWin();
  return showLines();
}

void SlotFreeGame::payWin() {
  Round->Bars->AddMoneyNow(data().m_iFreeWin);
  Round->Bars->bottom().AddWinMoney(data().m_iFreeWin);
}

Routine SlotFreeGame::showLines() {
  const SlotPlay& now = data();
  return wins().ShowResult(now.m_vecReelMatrix, now.m_iState, now.m_iTotalWin, now.m_iTotalBet, now.m_vecLineInfo);
}

Routine SlotFreeGame::waitForStart(bool) {
  return Round->Bars->clicked(SlotBars::WAIT_TO_START, &SlotBars::startClicked);
}

void SlotFreeGame::playMusic() { sounds().PlayBGM("BGM_FREE"); }
Routine SlotFreeGame::enterAgain() { co_await seconds(1); }
Routine SlotFreeGame::beforeSpin() { co_return; }
Routine SlotFreeGame::beforeSettle() { co_return; }
Routine SlotFreeGame::addTimes() { co_return; }

// They always end with a banner, however little they have won.
Routine SlotFreeGame::showYouWin() {
  const int32_t total = data().m_iTotalWin;
  Round->Bars->bottom().SetWinMoney(total);
  co_await seconds(m_dBannerWait);
  co_await Round->showBanner(std::max(Round->WinMgr->tierOf(Round->rate()), 0), total, true);
  Round->Bars->SetMoneyNow(Round->Link->money());
}

void SlotFreeGame::backToMain() {
  constexpr double kWinRollTime = 2;
  Round->Bars->SetBtnState(SlotBars::DISABLE);
  Round->clearShow();
  Round->Bars->bottom().SetWinMoneyNow(0);
  Round->Bars->bottom().SetWinMoneyRollingTime(kWinRollTime);
  data().m_vecReelMatrix = data().m_vecCopyForMainFace;
  reels().SetEndFace(data().m_vecCopyForMainFace);
}
