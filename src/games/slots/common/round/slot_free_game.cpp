#include "games/slots/common/round/slot_free_game.h"

#include "framework/game/client/game_link.h"
#include "games/slots/common/reels/sound_mgr.h"
#include "games/slots/common/round/win_banners.h"

// One spin is asked for in any case: a server that has them open, with none left, would wait for ever.
Routine SlotFreeGame::play(bool isRecovered) {
  co_await open(isRecovered);
  do co_await spin();
  while (goesOn());
  co_await close();
}

Routine SlotFreeGame::open(bool isRecovered) {
  if (isRecovered) {
    showRecovered();
  } else {
    data().m_iFreeGameRunCnt = 0;
    co_await turnIn();
  }
  if (isRecovered || rules.waitsForStart) co_await waitForStart();
  Round->Bars->SetBtnState(rules.bar);
  onStartClick(isRecovered);
  if (isRecovered) {
    co_await enterAgain();
  } else {
    co_await Round->startFreeGames();
    co_await enter();
  }
  if (!rules.music.empty()) sounds().PlayBGM(rules.music);
}

Routine SlotFreeGame::spin() {
  if (data().m_iState == Round->rules.jackpotState) co_await Round->jackpotGame();  // won by the spin before
  Round->clearShow();
  Round->Bars->bottom().SetWinMoneyNow(data().m_iTotalWin);
  if (rules.isHushed) sounds().StopSound();
  co_await beforeSpin();
  showCount();
  co_await deal();
  showCount();
  co_await stopReels();
  co_await reels().atRest();
  co_await beforeSettle();
  co_await settle();

  co_await showResult();
  Round->Bars->bottom().SetWinMoneyNow(data().m_iTotalWin);
  co_await addTimes();
}

// Free spins are owed: one that the server could not charge stops on its substitute face, and is asked for again. After
// a refusal no answer comes, and the player goes home.
Routine SlotFreeGame::deal() {
  constexpr double kGap = 0.3;
  for (;;) {
    Round->requestFreeSpin();
    co_await turnReels();
    co_await Round->answer();
    slot::Face substitute = Round->takeSubstitute();
    if (substitute.empty()) co_return;
    Round->_updUsrMoney();
    reels().Stop(std::move(substitute));
    co_await reels().atRest();
    co_await seconds(kGap);
  }
}

Routine SlotFreeGame::settle() {
  Round->requestFreeSettle();
  onStopped();
  co_await Round->answer();
}

Routine SlotFreeGame::close() {
  co_await beforeTotal();
  co_await showTotal();
  if (rules.endsByTake) co_await waitForTake();
  co_await turnOut();
}

// --- the usual steps

Routine SlotFreeGame::waitForStart() { return Round->Bars->clicked(SlotBars::WAIT_TO_START, &SlotBars::startClicked); }

bool SlotFreeGame::goesOn() const { return data().m_iState == Round->rules.freeState; }

Routine SlotFreeGame::turnReels() {
  reels().Spin();
  onSpin();
  co_return;
}

void SlotFreeGame::onSpin() {
  if (!rules.spinSound.empty()) sounds().Play(rules.spinSound);
}

Routine SlotFreeGame::stopReels() {
  reels().Stop(data().m_vecReelMatrix);
  co_return;
}

Routine SlotFreeGame::showResult() {
  if (data().m_iFreeWin > 0) co_await showWin();
  if (Round->ResultShowMgr) wins().Clear();
}

Routine SlotFreeGame::showWin() {
  Round->playWinSound();
  pay(data().m_iFreeWin);
  return showLines();
}

void SlotFreeGame::pay(int32_t win) {
  Round->Bars->count(win);
  Round->Bars->bottom().AddWinMoney(win);
}

Routine SlotFreeGame::showLines() {
  const SlotPlay& now = data();
  return wins().ShowResult(now.m_vecReelMatrix, now.m_iState, now.m_iTotalWin, now.m_iTotalBet, now.m_vecLineInfo);
}

Routine SlotFreeGame::enter() { co_return; }
Routine SlotFreeGame::enterAgain() { co_return; }
Routine SlotFreeGame::beforeSpin() { co_return; }
Routine SlotFreeGame::beforeSettle() { co_return; }
Routine SlotFreeGame::addTimes() { co_return; }
Routine SlotFreeGame::beforeTotal() { co_return; }
Routine SlotFreeGame::turnOut() { co_return; }

Routine SlotFreeGame::showTotal() {
  const int32_t total = data().m_iTotalWin;
  Round->Bars->bottom().SetWinMoney(total);
  if (rules.bannerWait > 0) co_await seconds(rules.bannerWait);
  co_await Round->showBanner(std::max(Round->WinMgr->tierOf(Round->rate()), 0), total, true);
  Round->_updUsrMoney();
}

Routine SlotFreeGame::waitForTake() {
  co_await Round->Bars->waitForTake();
  sounds().StopSoundByOrder(Slot_SoundMgr::kWinChannel);
  if (!rules.takeSound.empty()) sounds().Play(rules.takeSound);
  Round->Bars->bottom().SetWinMoney(0);
}

void SlotFreeGame::backToMain() {
  Round->Bars->SetBtnState(SlotBars::DISABLE);
  Round->clearShow();
  Round->Bars->bottom().SetWinMoneyNow(0);
  Round->Bars->bottom().SetWinMoneyRollingTime(Round->rules.winRollTime);
  data().m_vecReelMatrix = data().m_vecCopyForMainFace;
  reels().SetEndFace(data().m_vecCopyForMainFace);
}
