#pragma once

#include "games/fish/zanqui/sea/roaming.h"

namespace BD2PlusZQ {

// Caught, it swims to its catcher's fort and spits where its controller tells it to. In the end it spins and dies.
class PoisonFish : public RoamingFish {
 public:
  enum ENUM_BEHAVIOR_STATE { NONE, MOVE, GET, WAIT_ATK, ATK, DEATH };

  Callback<void()> onWait;  // it is ready for the next shot

  PoisonFish(const FishPlan& plan, fish::BD2Plus_FishSystem& system) : RoamingFish(plan, system, 100) {}

  void StartBonus(Vec2 place, Callback<void()> arrived);
  void EndTutorial();  // it puffs itself up, and then waits
  void spit(Vec2 target);
  void NextAttack();
  void FinishAttack();
  bool isWaiting() const { return isSpawned() && _activeState == WAIT_ATK; }

 protected:
  void OnSpawned() override;
  void UpdateGetting(float gameTime) override;
  void ToDying() override { enter(State::DEAD); }

 private:
  ENUM_BEHAVIOR_STATE _activeState = NONE;
  float _timer = 0;
};

}  // namespace BD2PlusZQ
