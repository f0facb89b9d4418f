#pragma once

#include "games/fish/common/sea/boss_base.h"
#include "games/fish/zanqui/rules/weapons.h"

namespace BD2PlusZQ {

// Rushes in inside its shell, bounces off three edges, skids to a halt and roars. Only then can it be hit, while it
// stamps across the field.
class DragonTurtleKing : public BossBase {
 public:
  enum ENUM_BEHAVIOR_STATE { NONE, ENTER, MOVE_1, MOVE_2 };

  DragonTurtleKing(const FishPlan&, fish::BD2Plus_FishSystem&);

  void ToggleAnimation(bool isOn) override;

 protected:
  void OnSpawned() override;
  void UpdateMoving(float gameTime) override;
  void ToDelayGetting() override;

 private:
  void updateEnter();
  void FacingOrigin();
  void OnMove2();
  void updateMove2();
  Tween lunge(float distance, float secs);

  ENUM_BEHAVIOR_STATE _state = NONE;
  Tween _tween;
  int _turnTimes = 0;
  int32_t m_lastFrame = 0;
  bool _isEnter = false;
};

}  // namespace BD2PlusZQ
