#include "games/slots/common/shells/free_game.h"

#include <algorithm>

void ShellFreeGame::reset() {
  Look->reset();
  Pick->close();
  SlotBar->SetFreeTimeShow(false);
  m_bResumesPick = false;
}

void ShellFreeGame::resume(const shells::RecoverData& data) {
  m_iRemaining = data.m_cRemainingFreeTimes;
  m_iTotal = data.m_cTotalFreeTimes;
  m_iMultiplier = data.m_iFreeExtraOdds;
  m_bResumesPick = data.m_iState == shells::BONUSGAME;
  if (m_bResumesPick) Pick->resume(data);
}

void ShellFreeGame::take(const shells::FreeSpinAck& ack) {
  m_iRemaining = ack.m_cRemainingFreeTimes;
  m_iTotal = ack.m_cTotalFreeTimes;
  m_iExtra = ack.m_cExtraFreeTimes;
}

// --- the shells

Routine ShellFreeGame::turnIn() {
  if (!std::exchange(m_bResumesPick, false)) co_await transit();
  sounds().PlayBGM("BGM_BONUS");
  co_await Pick->play();
  m_iRemaining = m_iTotal = Pick->spins();
  m_iMultiplier = Pick->multiplier();
  dress();
  leaveShells();
  Round->Bars->SetBtnState(SlotBars::SHOW_FREE_TIME);
}

void ShellFreeGame::layShells() { Pick->begin(m_iBaseSpins, shells::kFirstMultiplier); }

void ShellFreeGame::dress() {
  Look->show(true);
  m_textMultiplier->text = text::number(m_iMultiplier) + "x";
  showTimes(m_iRemaining, m_iTotal);
  sounds().PlayBGM("BGM_FREE");
}

// --- a spin

void ShellFreeGame::showTimes(int32_t left, int32_t total) {
  m_iShown = left, m_iTotalShown = total;
  m_txtFreeTimes->text = text::number(left);
  SlotBar->SetFreeTime(left, total);
}

Routine ShellFreeGame::beforeSpin() {
  m_iExtra = 0;
  showTimes(std::max(m_iRemaining - 1, 0), m_iTotal);
  co_return;
}

Routine ShellFreeGame::stopReels() {
  co_await seconds(m_fFreeWheelStopTime);
  reels().Stop(data().m_vecReelMatrix);
}

Routine ShellFreeGame::showWin() { return OwnRound->showSpin(data().m_iFreeWin); }

Routine ShellFreeGame::addTimes() {
  if (m_iExtra > 0) co_await announce(m_iExtra);
  co_await OwnRound->Wins->lineOK();
  if (data().m_iFreeWin < 1 && m_iRemaining > 0) co_await seconds(m_fPause);
}

Routine ShellFreeGame::countUp(int32_t more) {
  constexpr int kSteps = 20;
  constexpr double kTime = 2;
  const int32_t left = m_iShown, total = m_iTotalShown;
  for (int step = 1; step <= kSteps; ++step) {
    co_await seconds(kTime / kSteps);
    showTimes(left + more * step / kSteps, total + more * step / kSteps);
  }
}

// --- and out: the reels stay as they are

Routine ShellFreeGame::turnOut() {
  data().m_vecCopyForMainFace = data().m_vecReelMatrix;
  backToMain();
  reset();
  co_return;
}
