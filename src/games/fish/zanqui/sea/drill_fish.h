#pragma once

#include "games/fish/zanqui/sea/roaming.h"

namespace BD2PlusZQ {

// Caught, it races over the field and bounces off its edges, then flies to the middle and explodes.
class Drillfish : public RoamingFish {
 public:
  enum ENUM_BEHAVIOR_STATE { NONE, MOVE, ATTACK01, ATTACK02, ATTACK03 };

  // After each stretch, and at the explosion: the fish that it has met.
  Callback<void(int32_t attacksBefore, const std::vector<int16_t>&, bool isLast)> onAttack;

  Drillfish(const FishPlan& plan, fish::BD2Plus_FishSystem& system) : RoamingFish(plan, system, 75) {}

  void StartAttack(int32_t times);

 protected:
  void OnSpawned() override;
  void ToGetting() override;
  void UpdateGetting(float gameTime) override;
  void ToDying() override;

 private:
  void chooseAttack();
  void bounce(Vec2 heading);
  void showEffects();
  void FinishAtk03();

  ENUM_BEHAVIOR_STATE _activeState = NONE;
  int32_t _atkTimes = 0, m_attacksDone = 0;
  Vec2 _startPos;  // of this stretch
  float _ghostEffectTimer = 0, _hitEffectTimer = 0;
};

}  // namespace BD2PlusZQ
