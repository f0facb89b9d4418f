#pragma once

#include "engine/engine.h"

class GameSoundMgr;
namespace eng {
struct Skeleton;
}

namespace ravelock {

class FoodInstance;

// One shark: it steers at its target, rushes, bites, comes to the middle to spit something out, and wanders off.
class SharkInstance : public Component {
 public:
  ENUM(State, int32_t, NONE, IDLE, USUAL, RUSH, ROTATE, EAT, COOL_DOWN, MOVE_TO_EMIT, EMIT_WANDERING)

  Ref<Skeleton> MainAni;
  Ref<GameSoundMgr> sounds;
  int32_t mySharkType = 0;  // 0 normal, 1 silver, 2 golden, 3 king

  void RunShark(Vec2 startPosition, Vec2 startDirection, float speed);
  void hunt(Ref<FoodInstance>);
  void CloseShark();
  void StartEmitting();
  void StartWandering(bool bReverseRoute);
  bool IsIdleNow() const { return mState == IDLE; }
  bool IsCanEatMutiFish() const { return bCanEatMutiFish; }
  bool IsEmitFinish() const { return bEmitFinish; }
  Vec2 pos() const { return curPosition; }
  FIELDS(MainAni, sounds, mySharkType)

 protected:
  void onUpdate() override;

 private:
  void place();
  void updateTargetPosition();
  void caculateNewDirection();
  void stepState();
  void MoveToEmit();
  void speedCheck(float finalSpeed, float factor = 1);
  bool isOnTargetDirection() const;
  bool isPrepareToEat() const;
  float far() const { return distance(vec3(curPosition), vec3(targetPosition)); }
  float eatDistance() const { return float(int32_t((float(mySharkType) * 0.1f + 1) * 80)); }
  void swim(const std::string& animation, bool loop = true);
  Routine ieEat();
  Routine ieEmitAnimation();
  Routine ieWandering(bool bWanderReverse);

  State mState = NONE;
  Ref<FoodInstance> target;
  Vec2 curPosition, curDirection, targetPosition;
  float curSpeed = 0;
  bool bCanEatMutiFish = false, bEmitFinish = false;
};

}  // namespace ravelock
