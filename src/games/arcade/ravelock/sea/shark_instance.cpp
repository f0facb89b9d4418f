/*
 * Steers one shark through a small state machine. Each frame onUpdate() moves it, refreshes its
 * target, turns it and lets stepState() set speed and state, while coroutines time the bite, the
 * spitting and the way out. SharkCtrl hands it food when it is idle and reads its flags. Whatever
 * starts a new phase from outside stops the running coroutines first, so that an old one can't
 * overwrite the new state.
 */
#include "games/arcade/ravelock/sea/shark_instance.h"

#include <algorithm>
#include <cmath>

#include "engine/motion/skeleton.h"
#include "framework/game/sound/game_sound_mgr.h"
#include "games/arcade/ravelock/sea/food_instance.h"

REGISTER_COMPONENT(ravelock::SharkInstance)

namespace ravelock {
namespace {

// Speed 1 is 240 units a second; turns are in degrees.
constexpr float kLengthPerSecond = 240, kTurnPerSecond = 180, kVolume = 0.5f;
constexpr Vec2 kWander1{600, 25}, kWander2{20, 360}, kWander3{-600, -25}, kWander4{-20, -300}, kWander5{400, 200},
    kWander6{-350, 100}, kWander7{-350, -125}, kWander8{300, -150}, kFarAway{50000, 50000};

float dot2(Vec2 a, Vec2 b) { return a.x * b.x + a.y * b.y; }

Vec2 turned(Vec2 way, float degrees) {
  const float c = std::cos(degrees * kRadians), s = std::sin(degrees * kRadians);
  return {way.x * c - way.y * s, way.x * s + way.y * c};
}

}  // namespace

void SharkInstance::RunShark(Vec2 startPosition, Vec2 startDirection, float speed) {
  stopAll();
  bEmitFinish = bCanEatMutiFish = false;
  curPosition = startPosition;
  curDirection = startDirection;
  curSpeed = speed;
  mState = IDLE;
  object().setActive(true);
  swim("swim");
  place();
}

void SharkInstance::hunt(Ref<FoodInstance> food) {
  target = food;
  // Keeps the other sharks off this food; its StartWandering() unlocks it.
  food->bLock = true;
  mState = USUAL;
}

void SharkInstance::CloseShark() {
  stopAll();
  mState = NONE;
  target = {};
  object().setActive(false);
}

// Sends it to the centre to spit. It may still be in the middle of a bite, whose coroutine would
// have closed the mouth, so the flag is cleared here.
void SharkInstance::StartEmitting() {
  stopAll();
  targetPosition = {};
  swim("swim");
  mState = MOVE_TO_EMIT;
  bCanEatMutiFish = bEmitFinish = false;
}

void SharkInstance::StartWandering(bool bReverseRoute) {
  stopAll();
  mState = EMIT_WANDERING;
  start(ieWandering(bReverseRoute));
}

void SharkInstance::swim(const std::string& animation, bool loop) { MainAni->play(0, animation, loop); }

void SharkInstance::onUpdate() {
  if (mState == NONE) return;
  // Moves by last frame's direction and speed; the steps below then decide those for the next one.
  curPosition = curPosition + curDirection * (curSpeed * kLengthPerSecond * Clock::dt());
  place();
  updateTargetPosition();
  caculateNewDirection();
  stepState();
}

void SharkInstance::place() {
  object().setPos(vec3(curPosition));
  object().setAngles({0, 0, headingOf(curDirection)});
}

// --- steering

void SharkInstance::updateTargetPosition() {
  if (!target || mState == IDLE || mState == COOL_DOWN || mState >= MOVE_TO_EMIT) return;
  // During a bite the target is followed even when it is gone, since ieEat() has to run to its
  // end. Before that, a lost target makes the shark idle, and SharkCtrl finds it another.
  if (target->isAlive() || mState == EAT) {
    targetPosition = target->pos();
  } else {
    target = {};
    mState = IDLE;
  }
}

void SharkInstance::caculateNewDirection() {
  if (mState == IDLE || mState == COOL_DOWN || mState == NONE) return;
  // This close it swims straight on, as it could not turn sharply enough and would circle. A bite
  // and the way to the centre steer to the last.
  if (mState != EAT && mState != MOVE_TO_EMIT && far() < 1.5f * eatDistance()) return;
  const Vec2 wanted = unit(targetPosition - curPosition), now = unit(curDirection);
  const float turn = kTurnPerSecond * Clock::dt();
  const Vec2 left = turned(now, turn), right = turned(now, -turn);
  const float ahead = dot2(wanted, now);
  // Takes the side that brings it nearer, or the wanted way itself once a full step would
  // overshoot. With steps of 3 degrees, 40 off to the left becomes 37; 1 off is closer than the 2
  // after a step, so it snaps.
  curDirection = unit(ahead < dot2(wanted, left) ? left : ahead < dot2(wanted, right) ? right : wanted);
}

bool SharkInstance::isOnTargetDirection() const { return dot2(targetPosition - curPosition, curDirection) > 0; }

bool SharkInstance::isPrepareToEat() const {
  // The 0.7 seconds are the time ieEat() needs from its start until the mouth is open: 0.25 + 0.3
  // + 0.15.
  constexpr float kAhead = 0.7f;
  const Vec2 soon = curPosition + curDirection * (kLengthPerSecond * curSpeed * kAhead);
  return distance(vec3(soon), vec3(targetPosition)) < eatDistance();
}

void SharkInstance::speedCheck(float finalSpeed, float factor) {
  // At factor 1 the speed changes by 1.5 a second, so from 1 to 1.5 takes a third of a second.
  const float step = Clock::dt() * 1.5f * factor;
  curSpeed += std::clamp(finalSpeed - curSpeed, -step, step);
}

void SharkInstance::stepState() {
  constexpr float kRushFrom = 500;
  switch (mState) {
    case IDLE:
    case COOL_DOWN:
      return speedCheck(1.2f);
    case USUAL:
    case RUSH:
      speedCheck(mState == RUSH ? 2 : 1.5f, mState == RUSH ? 2 : 1);
      if (!isOnTargetDirection()) {
        // The target is behind. Slowing to 0.25 narrows the turning circle: at 180 degrees a
        // second its radius is about 19 units, against 115 at speed 1.5.
        mState = ROTATE;
      } else if (mState == USUAL && far() > kRushFrom) {
        mState = RUSH;
      } else if (isPrepareToEat()) {
        swim("eat");
        mState = EAT;
        start(ieEat());
      }
      return;
    case ROTATE:
      speedCheck(0.25f);
      if (isOnTargetDirection()) mState = USUAL;
      return;
    case MOVE_TO_EMIT:
      return MoveToEmit();
    case EMIT_WANDERING:
      return speedCheck(1);
    default:
      return;
  }
}

Routine SharkInstance::ieEat() {
  sounds->PlayOnce("Swim", kVolume);
  // stepState() leaves the speed alone during a bite, so these factors hold: 1.2 becomes 0.6, then
  // 0.9, then 1.35 for the snap.
  curSpeed *= 0.5f;
  co_await seconds(0.25);
  curSpeed *= 1.5f;
  co_await seconds(0.3);
  curSpeed *= 1.5f;
  sounds->PlayOnce("Eat", kVolume);
  co_await seconds(0.15);
  // Opens 0.15 seconds before the target is marked and lasts 0.9 in all; in that time SharkCtrl
  // takes nearby foods too.
  bCanEatMutiFish = true;
  co_await seconds(0.15);
  if (target) target->bMarkDie = true;
  target = {};
  // Not yet idle: for 1.75 seconds it swims straight on and gets no new target.
  mState = COOL_DOWN;
  co_await seconds(0.75);
  swim("swim");
  bCanEatMutiFish = false;
  co_await seconds(1);
  mState = IDLE;
}

// --- what it spits out

void SharkInstance::MoveToEmit() {
  constexpr float kNear = 40, kThere = 12, kAhead = 0.5f;
  // The line below may override this: within 40 units it creeps at 0.3 if the centre lies less
  // than 60 degrees off its nose, and else stands still while it turns.
  speedCheck(0.5f);
  // Whoever is there already would circle round it for ever: he turns on the spot first.
  if (far() < kNear) curSpeed = dot2(unit(targetPosition - curPosition), unit(curDirection)) > kAhead ? 0.3f : 0;
  if (far() >= kThere) return;
  curSpeed = 0;
  curPosition = targetPosition;
  place();
  // Stops onUpdate(), so the shark rests exactly at the centre while the animation plays.
  mState = NONE;
  start(ieEmitAnimation());
}

Routine SharkInstance::ieEmitAnimation() {
  co_await seconds(1);
  // Six animations of 0.6 seconds after 1 of rest: the finish flag comes after 4.6 seconds.
  for (int i = 0; i < 3; ++i)
    for (const char* way : {"emit", "emit_reverse"}) {
      swim(way, false);
      co_await seconds(0.6);
    }
  bEmitFinish = true;
  mState = EMIT_WANDERING;
}

Routine SharkInstance::ieWandering(bool bWanderReverse) {
  swim("swim");
  const std::vector<Vec2> route = bWanderReverse ? std::vector{kWander1, kWander8, kWander4, kWander7, kWander3}
                                                 : std::vector{kWander6, kWander7, kWander8, kWander5, kWander2};
  // Each point is a direction for one second, whether it is reached or not.
  for (const Vec2 point : route) {
    targetPosition = point;
    co_await seconds(1);
  }
  // Too far to reach, so it leaves the screen and keeps going until CloseShark() or a new phase.
  targetPosition = kFarAway;
}

}  // namespace ravelock
