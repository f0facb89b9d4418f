#pragma once

#include "games/fish/common/sea/boss_base.h"
#include "games/fish/zanqui/rules/weapons.h"

namespace BD2PlusZQ {

// On a path that is no line it sets out from the middle, in one of four directions.
class Dragon : public fishing::Dragon {
 public:
  Dragon(const FishPlan&, fishing::BD2Plus_FishSystem&);

 protected:
  void OnSpawned() override;
};

// Its animation carries it over the field, to the right or to the left as the player sees it. There is one at a time.
class MonsterFish : public fishing::Dragon {
 public:
  MonsterFish(const FishPlan&, fishing::BD2Plus_FishSystem&);

  void ToggleAnimation(bool isOn) override;

 protected:
  void OnSpawned() override;
  void ToDelayGetting() override;
  void FadeOut(float duration) override;

 private:
  Object& effect() const { return *sprite().object().find("DragonEffect"); }
};

}  // namespace BD2PlusZQ
