#include "games/slots/dunmoss/free_game.h"

#include <algorithm>

#include "engine/draw/camera.h"
#include "engine/service/device.h"
#include "framework/game/core/ratio_ctrl.h"
#include "games/slots/dunmoss/feature_view.h"
#include "games/slots/dunmoss/main_game.h"
#include "games/slots/dunmoss/show_mgr.h"
#include "games/slots/dunmoss/wheel_mgr.h"
#include "games/slots/dunmoss/wheel_of_fortune.h"

namespace Dunmoss {

REGISTER_COMPONENT(Dunmoss::JQ_FreeGameView)

JQ_FreeGameView::JQ_FreeGameView() {
  rules = {.bar = SlotBars::START_UNENABLE, .music = "", .spinSound = "", .endsByTake = false};
}

// --- the server

void JQ_FreeGameView::Recv_FreeStartAck(int32_t state, int8_t times) {
  if (std::ranges::count(kFreeTimes, times) == 0) throw Error("the wheel has no such number of free games");
  m_totalFreeTimes = times;
  m_freeSpinAck = {.m_cRemainingFreeTimes = times};
  Main->play.m_iState = state;
  Main->answered();
}

void JQ_FreeGameView::take(const FreeSpinAck& ack) {
  if (std::ranges::count(kFreePrizes, ack.m_iFreePrize) == 0) throw Error("the wheel has no such prize");
  Main->checked(pX47_GameResult{.m_vecReelMatrix = ack.m_vecFirstReelMartix});
  data().m_vecReelMatrix = Main->checked(ack.m_GameResult).m_vecReelMatrix;
  data().m_iState = ack.m_iState;
  data().m_iFreeWin = ack.m_iFreeThisWin;
  m_freeSpinAck = ack;
}

void JQ_FreeGameView::recover(const pX47_RecoverData& recovery) {
  m_totalFreeTimes = recovery.m_cTotalFreeTimes;
  m_freeSpinAck = {.m_cRemainingFreeTimes = std::max<int8_t>(recovery.m_cRemainingFreeTimes, 0),
                   .m_iFreePrize = recovery.m_cFreePrize};
  reset();
  SetAlphaWheel(Main->m_joinLobbyAck.m_iListenPercent);
}

// --- the look

void JQ_FreeGameView::SetAlphaWheel(int32_t percent) {
  constexpr float kMost = 0.8f, kLeast = 0.2f;
  tween::fade(m_ready, kMost - (kMost - kLeast) * float(percent) / 100, 0.5f);
}

// Hidden, and where its parent stands.
static void putBack(Ref<Object> part) {
  tween::killOn(part);
  part->setActive(false);
  part->setPos({});
  part->setScale({1, 1, 1});
}

void JQ_FreeGameView::reset() {
  stopAll();
  dropCapture();
  m_embers->stop(true);
  trs_MainBG->setEnabled(true);
  trs_FreeBG->setEnabled(false);
  m_ready->object().setActive(true);
  m_counter->reset();
  AniExplosion->setActive(false);
  Dark->setActive(false);
  putBack(m_BigFreeGameFont);
  putBack(m_FreeNumAni->object());
  Main->Reels->setFree(false);
  Wheel->Clear();
}

void JQ_FreeGameView::ClearFreeViewAndChangeToMain() {
  constexpr float kFade = 0.5f;
  const auto whole = trs_FreeBG->color;
  tween::fade(trs_FreeBG, 0, kFade).onDone({this, [this, whole] {
    trs_FreeBG->setEnabled(false);
    trs_FreeBG->color = whole;
  }});
  trs_MainBG->setEnabled(true);
  m_ready->object().setActive(true);
  SetAlphaWheel(0);
  m_counter->HideFreeTimes();
  Main->Reels->setFree(false);
  Wheel->Clear();
}

// All that the player sees, to be eaten away above the free games.
void JQ_FreeGameView::capture() {
  const Vec2 pixels = device().screen;
  m_RawImageDissolve->picture = Camera::main()->shot(int(pixels.x), int(pixels.y));
}

Routine JQ_FreeGameView::dissolve() {
  constexpr float kSecs = 4.5f;
  const Ref<Material> eaten = Material().copy();
  m_RawImageDissolve->material = eaten;
  m_RawImageDissolve->object().setActive(true);
  trs_FreeBG->setEnabled(true);
  trs_MainBG->setEnabled(false);
  co_await tween::value(this, 0, 1, kSecs, {eaten.get(), [eaten](float share) { eaten->dissolve = share; }});
  dropCapture();
}

void JQ_FreeGameView::dropCapture() {
  m_RawImageDissolve->object().setActive(false);
  m_RawImageDissolve->picture = {};
}

// From the wheel's place to the left.
Routine JQ_FreeGameView::burn() {
  constexpr float kFrom = 410, kTo = -500;
  m_TransWildFire->setPos({kFrom, 0});
  m_embers->play();
  co_await tween::move(m_TransWildFire, {kTo, 0}, 0.75f);
  co_await seconds(1.6);
  m_embers->stop();
}

Routine JQ_FreeGameView::explode() {
  AniExplosion->setActive(false);
  AniExplosion->setActive(true);
  co_await seconds(0.4);
}

// --- into them

void JQ_FreeGameView::showRecovered() {
  trs_MainBG->setEnabled(false);
  trs_FreeBG->setEnabled(true);
  m_ready->object().setActive(false);
  m_counter->ShowFreeTimes(m_totalFreeTimes, m_totalFreeTimes - m_freeSpinAck.m_cRemainingFreeTimes);
  Wheel->SetBigWheel(m_freeSpinAck.m_iFreePrize);
  sounds().FadeInMusic("SecondFreeBg", 0.5f);
}

Routine JQ_FreeGameView::turnIn() {
  co_await Main->Shows->PlayFreeTriggerAni();
  capture();
  sounds().Play("Free_cha");
  co_await explode();
  m_ready->object().setActive(false);
  Dark->setActive(true);
  m_BigFreeGameFont->setActive(true);
  const Run dissolving = start(dissolve());
  FreeCounter::showPools(false);
  co_await burn();
  sounds().PlayBGM("FirstFreeBg");
  co_await dissolving;
}

void JQ_FreeGameView::onStartClick(bool) {
  sounds().Play("START");
  Round->InfoMgr->HideInfo();
}

// The wheel says how many there are.
Routine JQ_FreeGameView::enter() {
  co_await Wheel->StartSpin(false, m_totalFreeTimes);
  const Run shrinking = start(BigFreeGameFontToSmall());
  co_await Wheel->flyTotal(m_totalFreeTimes);
  co_await shrinking;
  m_counter->ShowFreeTimes(m_totalFreeTimes, 0);
  tween::killOn(m_counter->m_cgFreeTimesCntr);
  m_counter->m_cgFreeTimesCntr->alpha = 1;  // its words have just come there
  co_await seconds(2);
  sounds().Play("Free_BurnBigWheel");
  co_await explode();
  Wheel->showFace(true);
  sounds().fadeToMusic("SecondFreeBg", 0.5f, 0.5f);
}

// Into the top bar, where it becomes a part of the sign.
Routine JQ_FreeGameView::BigFreeGameFontToSmall() {
  Dark->setActive(false);
  tween::scale(m_BigFreeGameFont, {0.4f, 0.4f, 1}, 1);
  co_await tween::moveWorld(m_BigFreeGameFont, m_counter->object().worldPos(), 1);
  putBack(m_BigFreeGameFont);
}

// --- a spin

Routine JQ_FreeGameView::beforeSpin() {
  Main->Reels->setFree(true);
  m_counter->UpdateFreeTimes(m_totalFreeTimes - m_freeSpinAck.m_cRemainingFreeTimes + 1, m_totalFreeTimes);
  tween::scale(m_counter->m_txtAlreadyTimes->object(), {1.15f, 1.15f, 1}, 0.2f).loops(2, true);
  co_return;
}

Routine JQ_FreeGameView::stopReels() {
  JQ_WheelMgr& reels = *Main->Reels;
  const FreeSpinAck& ack = m_freeSpinAck;
  co_await Wheel->StartSpin(true, ack.m_iFreePrize);
  co_await playPrize();
  co_await seconds(m_fFreeWheelStopTime + (ack.m_cFeatureFlag ? 2 : 0));
  const std::vector<int> burning = ack.m_cFeatureFlag ? burningCells(ack.m_vecFirstReelMartix) : std::vector<int>{};
  if (burning.size() == kCells) co_return;  // the fire stops them all
  reels.leaveOut(burning);
  reels.Stop(ack.m_vecFirstReelMartix);
}

Routine JQ_FreeGameView::showResult() {
  if (data().m_iFreeWin > 0) co_await countWin(data().m_iFreeWin);
  Wheel->DisableMultiEffect(data().m_iBet);
  sounds().SetBGMVolOrResume(1);
}

Routine JQ_FreeGameView::playPrize() {
  const FreeSpinAck& ack = m_freeSpinAck;
  const uint8_t symbol = ack.m_iFreePrize >= FEATURE_1 ? FEATURE : WILD;
  std::vector<int> cells;
  if (ack.m_iFreePrize > X3) cells = cellsOf(symbol, ack.m_vecFirstReelMartix);
  cells.resize(std::min(cells.size(), size_t(ack.m_iFreePrize % 2 + 1)));
  if (cells.empty()) co_return co_await Wheel->flyMultiple(ack.m_iFreePrize == X2 ? 2 : 3);
  co_await Wheel->flySymbols(cells, symbol);
  if (symbol == WILD) co_return;
  sounds().SetBGMVolOrResume(kQuiet);
  start(Main->FeatureView->PlayFeature(ack.m_vecFirstReelMartix, ack.m_GameResult.m_vecReelMatrix, 1));
}

Routine JQ_FreeGameView::countWin(int32_t win) {
  constexpr float kFall = 115, kCountTime = 0.4f;
  const Ref<Object> number = m_FreeNumAni->object();
  sounds().SetBGMVolOrResume(kQuiet);
  Main->PlaySound(win);
  number->setActive(true);
  m_FreeNumAni->SetTargetNumberNow(0);
  m_FreeNumAni->SetRollingTime(kCountTime);
  m_FreeNumAni->SetTargetNumber(inCents(win));
  co_await Main->Shows->ShowAllLine(m_freeSpinAck.m_GameResult, 4);

  tween::scale(number, {0.4f, 0.4f, 1}, 0.3f);
  co_await tween::move(number, {0, -kFall}, 0.3f);
  putBack(number);
  co_await Main->creditWin(win);
}

}  // namespace Dunmoss
