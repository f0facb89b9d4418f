/*
 * Counts a shown number towards a target. The setters end in begin(), which stores the target, the
 * time between steps and the value of a step, and clears the finished flag. onUpdate() then
 * gathers frame time until a step is due, adds it and writes the label through the subclass's
 * textOf(). In the frame after the target is reached it sets the flag, and from then on it returns
 * at once until the next begin().
 */
#include "platform_slots/tools/number_animation.h"

#include <algorithm>
#include <cmath>

REGISTER_COMPONENT(QEB_GAME_EX::NumberAnimation)
REGISTER_COMPONENT(QEB_GAME_EX::LettraNumberAnimation)

namespace QEB_GAME_EX {

std::string NumberAnimation::textOf(double n) const {
  // Rounding down keeps the count from showing an amount it hasn't reached yet; negative numbers
  // show as 0.
  if (isInteger && !isComma) return text::number(std::floor(std::max(n, 0.0)), "N0");
  return text::number(n, isInteger ? "F0" : "N0");
}

void NumberRoll::onEnable() {
  animationTimeInPlay = 0;
  if (m_NeedNumbersInit) currentNumber = 0;
  setNumberLabel();
}

void NumberRoll::setNumberLabel() {
  if (const auto label = object().get<Label>()) label->text = textOf(currentNumber);
}

void NumberRoll::begin(double target, float stepTime, double step) {
  targetNumber = target;
  updatingUnitTime = stepTime;
  updatingUnitValue = step;
  animationTimeInPlay = 0;
  m_bIsFinishAnim = false;
}

void NumberRoll::SetTargetNumberAnimation(double target, bool force) {
  if (totalAnimationTime <= 0) totalAnimationTime = 0.1f;
  SetTargetNumberAnimationEx(target, totalAnimationTime, force);
}

void NumberRoll::SetTargetNumberAnimationEx(double target, float secs, bool force) {
  if (target == targetNumber && !force) return;
  if (updateFPS <= 0) updateFPS = 10;
  const float stepTime = 1 / updateFPS;
  // From 0 to 1000 in 2 seconds at 40 steps a second, a step takes 0.025 seconds and adds 12.5.
  // With no time given, a single step covers the whole way.
  begin(target, stepTime, (target - currentNumber) * (secs > 0 ? double(stepTime) / secs : 1));
}

void NumberRoll::SetTargetNumber(double target, float delay, bool force) {
  if (target != targetNumber || force) begin(target, delay, target - currentNumber);
}

void NumberRoll::SetIsForceLock(bool on) {
  log::write(log::Debug, text::format("SetIsForceLock( {0} )", {on}));
  bForceLockNumber = on;
}

void NumberRoll::ForceFinishAnim() {
  log::write(log::Debug, "ForceFinishAnim()");
  m_bForceFinishAnim = true;
}

void NumberRoll::onUpdate() {
  if (m_bIsFinishAnim) return;
  if (m_bForceFinishAnim && currentNumber != targetNumber) {
    m_bForceFinishAnim = false;
    SetCurrentNumberNow(targetNumber);
  }
  m_bIsFinishAnim = bForceLockNumber || currentNumber == targetNumber;
  if (m_bIsFinishAnim || (animationTimeInPlay += Clock::dt()) <= updatingUnitTime) return;
  // A slow frame makes up for the steps it missed: 0.1 seconds at 0.025 a step adds four. A step
  // time of 0, from a jump without delay, would divide by zero.
  const float steps = updatingUnitTime == 0 ? 1 : animationTimeInPlay / updatingUnitTime;
  const double next = currentNumber + steps * updatingUnitValue;
  animationTimeInPlay = 0;
  // The sign of the step tells which side of the target is past it, so an overshoot lands exactly
  // on the target, as the test for equality above needs. A step of 0 counts as there.
  const bool isThere =
      (updatingUnitValue >= 0 && next >= targetNumber) || (updatingUnitValue <= 0 && next <= targetNumber);
  SetCurrentNumberNow(isThere ? targetNumber : next);
}

}  // namespace QEB_GAME_EX
