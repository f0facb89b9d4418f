/*
 * Moves one dish along a closed loop of points, turning it smoothly at the corners. SharkCtrl
 * fills the loops, and StartWandering() needs them there. Die() hides the dish and tells its
 * listeners; Emitted() brings it back with a spinning flight from the shark's mouth to a point of
 * the loop, where it swims on.
 */
#include "games/arcade/ravelock/sea/food_instance.h"

#include <algorithm>
#include <cmath>

#include "engine/motion/skeleton.h"

REGISTER_COMPONENT(ravelock::FoodInstance)

namespace ravelock {

// Straight down gives -90 + 90 = 0, to the right gives 90.
float headingOf(Vec2 way) { return std::atan2(way.y, way.x) * kDegrees + 90; }

void FoodInstance::StartWandering(size_t listIndex, size_t posIndex) {
  tween::killOn(&object());
  stopAll();
  bLock = bMarkDie = false;
  // A number without a loop keeps the loop it had.
  if (listIndex < mPositionList.size()) m_list = listIndex;
  object().setActive(true);
  setSpeed(1);
  land(posIndex);
}

void FoodInstance::land(size_t index) {
  bEmitRotate = false;
  m_place = float(index % mPositionList[m_list].size());
}

void FoodInstance::setSpeed(float speed) {
  mMoveSpeed = speed;
  // The animation follows the speed only by a quarter: speed 2 plays at (8 + 12) / 16 = 1.25.
  mFoodAnimate->speed = (speed * 4 + 12) / 16;
}

void FoodInstance::onUpdate() {
  if (bEmitRotate) {
    constexpr float kSpin = 720;
    object().setAngles({0, 0, object().angles().z + kSpin * Clock::dt()});
    return;
  }
  constexpr float kSecondsPerPoint = 0.5f;
  m_place = std::fmod(m_place + Clock::dt() * mMoveSpeed / kSecondsPerPoint, float(mPositionList[m_list].size()));
  const auto index = size_t(m_place);
  const float share = m_place - float(index);
  // The size is added before 1 is taken away, so that index 0 reaches the last point instead of
  // running below zero.
  const Vec2 before = point(index + mPositionList[m_list].size() - 1), from = point(index), to = point(index + 1);
  // The remainder takes the shorter way round: from 350 to 10 degrees it is 20, not -340.
  const float heading = headingOf(from - before), turn = std::remainder(headingOf(to - from) - heading, 360.0f);
  object().setPos(vec3(from + (to - from) * share));
  object().setAngles({0, 0, heading + turn * share});
}

void FoodInstance::Die() {
  bMarkDie = false;
  object().setActive(false);
  dgOnFoodDie();
}

void FoodInstance::Emitted() {
  constexpr Vec2 kMouth{0, -70}, kLandsNear{-300, -100};
  const size_t landing = findNearestPosIndex(kLandsNear);
  object().setActive(true);
  object().setPos(vec3(kMouth));
  // While this is set, onUpdate() only spins the dish and leaves its position to the tween; land()
  // ends it.
  bEmitRotate = true;
  tween::move(object(), vec3(point(landing)), 1).ease(Ease::Linear).onDone({this, [this, landing] {
    dgOnFoodEmit();
    setSpeed(2);
    land(landing);
  }});
}

size_t FoodInstance::findNearestPosIndex(Vec2 place) const {
  const auto& points = mPositionList[m_list];
  const auto far = [place](Vec2 one) { return distance(vec3(one), vec3(place)); };
  return size_t(std::ranges::min_element(points, {}, far) - points.begin());
}

}  // namespace ravelock
