#pragma once

#include <deque>

#include "engine/engine.h"
#include "games/arcade/hollisk/rules/track.h"

namespace eng {
struct Skeleton;
}

namespace hollisk {

class HorseManager;

// One horse. It runs from check point to check point, each stretch in a state of its own, and tells when one is behind
// it; the director says where it goes.
class HorseCtrl : public Component {
 public:
  int32_t m_iNumber = 0;
  Ref<Skeleton> m_Animator;
  Ref<Image> m_NumSpriteRender;
  Ref<HorseManager> m_HorseMgr;

  int m_iGroupIndex = 0;                     // of the fight; 0: none
  float m_fFinalPosX = 0, m_fFinalPosY = 0;  // its place at the finish
  float m_fSpeed = 0;                        // where it sets its own pace; 50 is the usual one
  Event<HorseCtrl&, State> passed;           // the end of that state's stretch

  void Init(Vec2 readyPosition, Vec2 startPoint);
  void ChangeState(State);
  State CurrentState() const { return m_State; }
  Vec2 CurrentPos() const { return vec2(object().pos()); }
  void place(Vec2);
  void UpdateCheckPointQ(const Path& checkPointList);
  void closeUp();  // the group goes into the turn together; once a race
  void ChangeAction(const std::string& animName);
  void StopAnimator() { ChangeAnimSpeed(0); }
  void ChangeAnimSpeed(float speed);
  FIELDS(m_iNumber, m_Animator, m_NumSpriteRender, m_HorseMgr)

 protected:
  void onFixed() override;

 private:
  void GetMoveTargetAndSetMoveUnit();
  void aim(float needSec);
  bool CheckReachTarget() const;
  void finishStretch();
  float pace();
  void ChangeAnimatorSpeed(float horseSpeed);
  void ChangeSortingOrder();
  Routine RandomChangeSpeed();

  State m_State = State::Idle;
  std::deque<Vec2> m_CheckPointQ;
  Vec2 m_MoveUnit, m_MoveTarget;  // a second's way at the pace of 1
  bool m_bGoRight = true, m_bClosedUp = false;
  float m_fNeedSec = 0;
  int m_iBreakTimes = 0;  // steps in a row behind a better group
  Run m_speedChanges;
};

}  // namespace hollisk
