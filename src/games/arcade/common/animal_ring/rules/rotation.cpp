/*
 * Moves one angle a step at a time through a chain of states, from Initial to SlowSpeed and back
 * to Stop. Each call of RunRotateObject first adds the speed chosen by the call before and then
 * chooses the next one. The target is read only while lockOnto waits for the right moment; from
 * then on the remaining way is fixed.
 */
#include "games/arcade/common/animal_ring/rules/rotation.h"

#include <cmath>

namespace animal_ring {
namespace {

constexpr int FullSpeedCount = 10, kTurn = 360;

float rest(float angle, int of) { return std::fmod(angle, float(of)); }

}  // namespace

void RatateObjControl::SetInitial(eng::Curve curve, RotateShowModal kind, int speed, int uSlowTime) {
  animCurve = std::move(curve);
  nShowModal = kind;
  nFastSpeed = speed;
  uSlowModalWaitTime = uSlowTime;
  nWorkStatus = Stop;
  AllSlowAngle = 0;
  // Must add up the same curve steps as the SlowSpeed state really turns. For 4 seconds these are
  // steps 1 to 78: the speed for step 79 is set as the run stops and is never added.
  for (float step = 1; step < 1 / fFixedDeltaTime * float(uSlowTime) - 1; ++step)
    AllSlowAngle = rest(AllSlowAngle + animCurve.at(fFixedDeltaTime * step), kTurn);
}

void RatateObjControl::SetVirtualPlay() {
  enter(Initial);
  // The first step adds fSpeed before anything else, so a speed left from the last run would shift
  // the angle.
  fSpeed = 0;
  m_VirtualModal = true;
}

void RatateObjControl::SetPlay(bool bFastModal) {
  if (!m_VirtualModal) return fSpeed = 0, enter(Initial);
  m_SetVirtualModalStop = true;
  // Fills the counter so that the next step leaves the hold; otherwise the hold lasts as many
  // steps again as the ramp has.
  if (bFastModal && nWorkStatus == WaitVirtualOrder) fRateCount = int(SlowSpeedList.size());
}

void RatateObjControl::SetStop(float fAngle) {
  enter(Stop);
  m_VirtualModal = m_SetVirtualModalStop = false;
  AllRotateAngle = fAngle;
}

void RatateObjControl::RunRotateObject(float target) {
  if (nWorkStatus == Stop) return;
  AllRotateAngle = rest(AllRotateAngle + fSpeed, kTurn);
  fSpeed = float(nFastSpeed);
  switch (nWorkStatus) {
    case Initial:
      fSpeed = 0;
      buildRamp();
      return enter(SpeedUp);
    case SpeedUp:
      if (fRateCount == int(SlowSpeedList.size())) return enter(m_VirtualModal ? WaitVirtualOrder : FullSpeed);
      fSpeed = SlowSpeedList[size_t(fRateCount++)];
      return;
    case WaitVirtualOrder:
      if (!m_SetVirtualModalStop || ++fRateCount < int(SlowSpeedList.size())) return;
      m_VirtualModal = m_SetVirtualModalStop = false;
      return enter(FullSpeed);
    case FullSpeed:
      if (++fRateCount > FullSpeedCount) lockOnto(target);
      return;
    case MoreRotateSpeed:
      fSpeed += MoreAngle;
      // At speed 6 this takes 120 steps, two turns plus 120 times MoreAngle.
      if (++fRateCount == 2 * kTurn / nFastSpeed) enter(SlowSpeed, 1);
      return;
    case LowMoreRotateSpeed:
      if (++fRateCount * nFastSpeed == kTurn) enter(SlowSpeed, 1);
      return;
    default:
      fSpeed = animCurve.at(fFixedDeltaTime * float(fRateCount));
      if (int(float(++fRateCount) * fFixedDeltaTime) == uSlowModalWaitTime) enter(Stop);
  }
}

// The ramp ends on a whole multiple of the full speed.
void RatateObjControl::buildRamp() {
  SlowSpeedList.clear();
  float reached = AllRotateAngle, step = 0;
  // The steps grow by 0.01, 0.02, 0.03 and so on: 0, 0.01, 0.03, 0.06. At full speed 6 that makes
  // 35 of them.
  for (int k = 1; step < float(nFastSpeed); step += float(k++ * 0.01)) {
    SlowSpeedList.push_back(step);
    reached += step;
  }
  const float fCorrectAngle = float(nFastSpeed) - rest(reached, nFastSpeed), steps = float(SlowSpeedList.size());
  const float share = fCorrectAngle / steps;
  for (float& each : SlowSpeedList) each += share;
  // The last step takes up what rounding lost in the equal shares.
  SlowSpeedList.back() += fCorrectAngle - share * steps;
}

// Once the next step would end a slow-down's way before the target, as nearly as full steps can.
void RatateObjControl::lockOnto(float target) {
  const float overTarget = rest(target, nFastSpeed), overSlow = rest(AllSlowAngle, nFastSpeed);
  const float away =
      std::nearbyint(AllRotateAngle) + float(nFastSpeed) - (target - overTarget + kTurn - (AllSlowAngle - overSlow));
  // Every term is a multiple of the full speed once the angle is rounded, so some step within one
  // turn hits zero exactly.
  if (int(away) % kTurn != 0) return;
  fSpeed += overTarget - overSlow;
  if (nShowModal == Reversion) return enter(LowMoreRotateSpeed);
  MoreAngle = std::exchange(fSpeed, 0) / float(2 * kTurn / nFastSpeed);
  enter(MoreRotateSpeed);
}

}  // namespace animal_ring
