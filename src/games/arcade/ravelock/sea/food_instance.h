#pragma once

#include "engine/engine.h"

namespace eng {
struct Skeleton;
}

namespace ravelock {

float headingOf(Vec2 way);  // degrees for figures whose heads point downwards

// One dish, on its endless way along a loop, until it is eaten; or on its way back from a shark's belly.
class FoodInstance : public Component {
 public:
  Ref<Skeleton> mFoodAnimate;
  std::vector<std::vector<Vec2>> mPositionList;  // its loops
  Event<> dgOnFoodDie, dgOnFoodEmit;
  bool bLock = false, bMarkDie = false;  // a shark has chosen it, has bitten it

  void StartWandering(size_t listIndex, size_t posIndex);
  void setSpeed(float speed);
  void Die();
  void Emitted();
  bool isAlive() const { return object().activeSelf(); }
  bool isFree() const { return isAlive() && !bLock && !bMarkDie; }
  Vec2 pos() const { return vec2(object().pos()); }
  FIELDS(mFoodAnimate)

 protected:
  void onUpdate() override;

 private:
  Vec2 point(size_t index) const { return mPositionList[m_list][index % mPositionList[m_list].size()]; }
  size_t findNearestPosIndex(Vec2) const;
  void land(size_t index);

  size_t m_list = 0;
  float m_place = 0, mMoveSpeed = 1;  // the place on the loop, in points
  bool bEmitRotate = false;
};

}  // namespace ravelock
