#include "games/slots/gondrel/free_game.h"

#include "games/slots/common/round/free_counter.h"
#include "games/slots/common/round/free_look.h"

REGISTER_COMPONENT(Gondrel_FreeGame)

constexpr float kGondrelShade = 0.6f, kCaptionInside = -10;
constexpr int32_t kEnterChannel = 6;

void Gondrel_FreeGame::reset() {
  cancelInvokes();
  Look->reset();
  Counter->reset();
  ResetEnterFreeUI();
  tween::killOn(m_imgBlackMask);
  m_imgBlackMask->setEnabled(false);
  m_goRecoverGroup->setActive(false);
  m_goFreeAgain->setActive(false);
}

void Gondrel_FreeGame::ResetEnterFreeUI() {
  stopAll();
  m_cnvsgrpEnterFreeGameUI->alpha = 0;
  for (const Ref<Object>& part : {m_iguanFreeGameUI, m_goFreeTimes, m_goFreeAllWin}) {
    tween::killOn(part);
    part->setActive(false);
  }
  m_cnvsgrpEnterFreeGameUI->object().setActive(false);
}

Routine Gondrel_FreeGame::turnIn() {
  constexpr double kFanfareTime = 8;
  co_await seconds(1);
  sounds().Play("SE_FREEGAME_ALARM");
  co_await wins().ShowScatterResult(data().m_vecReelMatrix);
  Round->clearShow();
  Look->dim(kGondrelShade);
  sounds().playOn(kEnterChannel, "SE_ENTER_FREE");
  invoke({this, &Gondrel_FreeGame::playWaitingMusic}, kFanfareTime);
  m_cnvsgrpEnterFreeGameUI->object().setActive(true);
  co_await seconds(0.5);
  tween::fade(m_cnvsgrpEnterFreeGameUI, 1, 1);
  co_await seconds(1);
  m_iguanFreeGameUI->setActive(true);
  co_await seconds(2.5);
  start(turnCaptions());
}

// One rises into the panel while the other leaves it at the top.
Routine Gondrel_FreeGame::turnCaptions() {
  constexpr float kBelow = -160, kAbove = 150, kTime = 1.5f;
  Ref<Object> coming = m_goFreeTimes, going = m_goFreeAllWin;
  for (;; std::swap(coming, going)) {
    coming->setActive(true);
    coming->setPos({0, kBelow});
    tween::move(coming, {0, kCaptionInside}, kTime).ease(Ease::OutExpo);
    tween::move(going, {0, kAbove}, kTime).ease(Ease::OutExpo);
    co_await seconds(kTime);
    tween::killOn(going);
  }
}

void Gondrel_FreeGame::showFreeLook() { Look->show(true); }

void Gondrel_FreeGame::showRecovered() {
  invoke({this, &Gondrel_FreeGame::showFreeLook}, 1);
  Look->dim(kGondrelShade);
  m_goRecoverGroup->setActive(true);
  m_txtCurTimes->text = text::number(data().m_iFreeGameRunCnt);
  Counter->ShowFreeTimes(data().m_iFreeGameTotalCnt, data().m_iFreeGameRunCnt);
}

void Gondrel_FreeGame::onStartClick(bool isRecovered) {
  cancelInvoke({this, &Gondrel_FreeGame::playWaitingMusic});
  sounds().StopSoundByOrder(kEnterChannel);
  sounds().FadeOut(0.5f);
  if (!isRecovered) return;
  Look->dim(0);
  m_goRecoverGroup->setActive(false);
}

Routine Gondrel_FreeGame::enter() {
  co_await seconds(1);
  showFreeLook();
  Look->fade(0, 1);
  ResetEnterFreeUI();
  Counter->ShowFreeTimes(data().m_iFreeGameTotalCnt, data().m_iFreeGameRunCnt);
  co_await seconds(1);
}

void Gondrel_FreeGame::showCount() { Counter->UpdateFreeTimes(data().m_iFreeGameRunCnt, data().m_iFreeGameTotalTimes); }

void Gondrel_FreeGame::onSpin() {
  sounds().StopSound();
  SlotFreeGame::onSpin();
  sounds().ResumeBGM();
  SlotFreeGame::onSpin();  // a second time: louder than in the main game
}

Routine Gondrel_FreeGame::showWin() {
  Counter->showWin(data().m_iFreeWin);
  SetAllWinX3();
  co_await SlotFreeGame::showWin();
  Counter->showWin(0);
}

void Gondrel_FreeGame::SetAllWinX3() {
  tween::killOn(m_arrAllWinsX3);
  Sequence()
      .then(tween::scale(m_arrAllWinsX3, {0.8f, 0.8f, 1}, 0.5f))
      .wait(1)
      .then(tween::scale(m_arrAllWinsX3, {0.6f, 0.6f, 1}, 1.5f));
}

Routine Gondrel_FreeGame::addTimes() {
  if (data().m_iFreeHitAgainTimes == 0) co_return;
  co_await seconds(1);
  sounds().Play("SE_FREE_RETRIGGER");
  co_await wins().ShowScatterResult(data().m_vecReelMatrix);
  m_goFreeAgain->setActive(true);
  co_await seconds(1.5);
  data().m_iFreeGameTotalTimes += data().m_iFreeHitAgainTimes;
  Counter->UpdateFreeTimes(data().m_iFreeGameRunCnt, data().m_iFreeGameTotalCnt);
  m_goFreeAgain->setActive(false);
  co_await seconds(0.5);
}

Routine Gondrel_FreeGame::turnOut() {
  co_await seconds(2);
  sounds().StopMusic();
  co_await seconds(2);
  m_imgBlackMask->color.a = 0;
  m_imgBlackMask->setEnabled(true);
  tween::fade(m_imgBlackMask, 1, 1);
  co_await seconds(1);
  Look->show(false);
  tween::fade(m_imgBlackMask, 0, 1);
  backToMain();
  sounds().StopSound();
  Counter->HideFreeTimes();
  co_await seconds(1);
  m_imgBlackMask->setEnabled(false);
}
