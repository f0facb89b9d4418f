#pragma once

#include "engine/engine.h"
#include "engine/motion/skeleton.h"

namespace QEB_GAME_EX {

// Plays a figure's first track by name.
class SkanimAnimationCtrl : public Component {
 public:
  void ResetSkanimAnima(float startTime = -1);  // m_sAnimationName anew
  void AddSkanimAnima(std::string_view name, bool loops, float delay = 0);
  virtual void StopSkanimAnima() { m_TargetSkanim->speed = 0; }  // the pose stays
  void SetSkin(std::string name) { m_TargetSkanim->skin = std::move(name); }
  bool CheckSkanimAnimaExist(std::string_view name) const;
  float GetAnimationTime() const;

  Event<std::string> Event_OnComplete;                  // after every loop, with the animation's name
  Event<std::string, std::string> Event_OnSkanimEvent;  // the animation, and its event
  Ref<Skeleton> m_TargetSkanim;
  std::string m_sAnimationName;
  bool m_bIsLoop = false, m_bOnEnableToPlay = true;
  float m_TimeScale = 1;
  FIELDS(m_TargetSkanim, m_sAnimationName, m_bIsLoop, m_bOnEnableToPlay, m_TimeScale, Event_OnComplete)
  METHODS(ResetSkanimAnima, StopSkanimAnima, SetSkin)

 protected:
  void onCreate() override;
  void onEnable() override;
};

class SkanimGraphicCtrl : public SkanimAnimationCtrl {  // stopped, it plays nothing
 public:
  void StopSkanimAnima() override { m_TargetSkanim->clear(0); }
};

// Lets an animation's event start a figure's animation, by its place in a list.
class SkanimAnimationCtrlEventKey : public Component {
 public:
  struct SkanimAnimationCtrlInfo {
    Ref<SkanimAnimationCtrl> _SkanimAnimationCtrl;
    std::string m_sAnimationName;
    bool m_bIsLoop = false;
    FIELDS(_SkanimAnimationCtrl, m_sAnimationName, m_bIsLoop)
  };
  void SetSkanimAnimationCtrl(int index);

  std::vector<SkanimAnimationCtrlInfo> m_SkanimAnimationCtrlInfoAry;
  FIELDS(m_SkanimAnimationCtrlInfoAry)
  METHODS(SetSkanimAnimationCtrl)
};

// Hands what a figure tells to the scene's events.
class SkanimEventCtrl : public Component {
 public:
  Ref<Skeleton> m_TargetSkanim;
  Event<> Event_OnStart, Event_OnComplete;
  Event<std::string> Event_OnEvent;
  FIELDS(m_TargetSkanim, Event_OnStart, Event_OnComplete, Event_OnEvent)

 protected:
  void onCreate() override;
};

// Keeps objects that stand beside a figure at its bones.
class SkanimBoneAttack_Ex : public Component {
 public:
  std::vector<std::string> m_AttackBoneName;
  std::vector<Ref<Object>> m_AttackBoneObj;
  Ref<Skeleton> m_SkeletonAimation;
  FIELDS(m_AttackBoneName, m_AttackBoneObj, m_SkeletonAimation)

 protected:
  void onLate() override;
};

}  // namespace QEB_GAME_EX
