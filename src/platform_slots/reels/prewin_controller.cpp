/*
 * Shows and sounds the suspense over a reel, driven by the wheel controller's prewin events. The
 * plain version switches an object on and off and plays a sound. The slow version also sets the
 * reel to a high speed and lowers it in steps while that object is active, and holds back the next
 * stop with a lock that the end of the prewin opens.
 */
#include "platform_slots/reels/prewin_controller.h"

#include <algorithm>

#include "platform_slots/core/slot_base_func.h"
#include "platform_slots/core/slot_gdk.h"

REGISTER_COMPONENT(QEB_GAME_EX::PrewinControllerEx)
REGISTER_COMPONENT(QEB_GAME_EX::PrewinSlowVerControllerEx)

namespace QEB_GAME_EX {

void PrewinControllerEx::onCreate() {
  // The handlers are virtual, so the slow version's overrides are called through these same
  // registrations and it needn't add its own.
  m_WheelController->Event_PrewinStart.add({this, &PrewinControllerEx::OnPrewinStart});
  m_WheelController->Event_PrewinFinished.add({this, &PrewinControllerEx::OnPrewinFinished});
  for (const Ref<Object>& light : m_PrewinObjectAry) light->setActive(false);
}

void PrewinControllerEx::OnPrewinStart(int32_t, int reel) {
  // The handle is about to be overwritten, and an earlier loop could then no longer be stopped
  // through it.
  audio::stop(m_PlayingAudio);
  if (m_IsPrewinAudioLoop)
    m_PlayingAudio = audio::loop("prewin");
  else
    audio::once("prewin");
  if (has(reel)) SlotBaseFunc::showAnew(*m_PrewinObjectAry[size_t(reel)]);
}

void PrewinControllerEx::OnPrewinFinished(int32_t, int reel) {
  if (has(reel)) m_PrewinObjectAry[size_t(reel)]->setActive(false);
  // The next reel's may have begun already.
  if (std::ranges::none_of(m_PrewinObjectAry, &Object::activeSelf)) audio::stop(m_PlayingAudio);
}

// --- with a reel that slows down

void PrewinSlowVerControllerEx::onCreate() {
  PrewinControllerEx::onCreate();
  m_WheelController->Event_DoCustomNextStop.add({this, &PrewinSlowVerControllerEx::OnPreWinNextStopCtrl});
}

int32_t PrewinSlowVerControllerEx::DecreasedWheelRotateSpeed(int32_t speed) {
  // The first threshold below the speed decides: 2500 loses 55, exactly 2400 loses 45. The order
  // must stay descending. At 150 or less nothing is taken off, so a reel slowed down from above
  // settles between 144 and 150.
  constexpr std::pair<int32_t, int32_t> kSteps[] = {{2400, 55}, {2000, 45}, {1500, 35}, {1100, 30},
                                                    {600, 25},  {300, 15},  {150, 7}};
  for (const auto& [above, less] : kSteps)
    if (speed > above) return less;
  return 0;
}

void PrewinSlowVerControllerEx::setSpeed(int reel, int32_t speed) {
  // Writes into the controller's own Prewin settings, not a copy; slowDown reads the current speed
  // back from there at its next step.
  preWinRotateInfo().WheelRotateSpeed = speed;
  m_WheelController->wheel(reel).SetRotateInfo(preWinRotateInfo());
}

void PrewinSlowVerControllerEx::OnPrewinStart(int32_t, int reel) {
  if (!has(reel)) return;
  gdk().Event_ActiveStopBtn(false);
  bPreWinlock = true;
  ++iAudioCount;
  SlotBaseFunc::showAnew(*m_PrewinObjectAry[size_t(reel)]);
  m_PlayingAudio = audio::loop("prewin");
  start(slowDown(reel));
}

Routine PrewinSlowVerControllerEx::slowDown(int reel) {
  constexpr int32_t kFastest = 2500;
  setSpeed(reel, kFastest);
  // OnPrewinFinished ends this loop by switching the object off.
  while (m_PrewinObjectAry[size_t(reel)]->active()) {
    co_await seconds(0.05);
    const int32_t speed = preWinRotateInfo().WheelRotateSpeed;
    setSpeed(reel, speed - DecreasedWheelRotateSpeed(speed));
  }
}

void PrewinSlowVerControllerEx::OnPrewinFinished(int32_t, int reel) {
  // A finish for a reel whose object is already off is ignored, so the count isn't lowered twice
  // for one start.
  if (!has(reel) || !m_PrewinObjectAry[size_t(reel)]->activeSelf()) return;
  // Gives the reel its normal speed back before the lock opens and the next stop can go on.
  setSpeed(reel, m_WheelController->GetRotateInfo(GamePlayMode::Normal).WheelRotateSpeed);
  m_PrewinObjectAry[size_t(reel)]->setActive(false);
  bPreWinlock = false;
  if (--iAudioCount == 0) audio::stop(m_PlayingAudio);
}

void PrewinSlowVerControllerEx::OnPreWinNextStopCtrl(int, bool isQuickStop, bool isPrewin) {
  // A quick stop without prewin goes ahead at once, even while the lock is set. Otherwise the lock
  // decides whether the next stop waits.
  if (isQuickStop && !isPrewin)
    m_WheelController->DoWheelsStop(-m_WheelController->NowRotateInfo.WheelStopGapTime);
  else if (bPreWinlock)
    start(stopNextWhenOver());
  else
    m_WheelController->DoWheelsStop(0);
}

// Looks at the lock once a frame, and goes straight on if it is already open.
Routine PrewinSlowVerControllerEx::stopNextWhenOver() {
  while (bPreWinlock) co_await frame();
  m_WheelController->DoWheelsStop(-(preWinRotateInfo().BreakAndBoundTime + preWinRotateInfo().ReadyToStopDelayTime));
}

}  // namespace QEB_GAME_EX
