#pragma once

#include "games/fish/common/sea/boss_base.h"
#include "games/fish/zanqui/rules/weapons.h"

namespace BD2PlusZQ {

// A boss that its animation carries over the field. It halts when a weapon holds it.
class AnimatedBoss : public fish::Dragon {
 public:
  using fish::Dragon::Dragon;

 protected:
  void ToDelayGetting() override;
  void FadeIn(float duration) override { sprite().FadeIn(duration); }
  void FadeOut(float duration) override { FishBase::FadeOut(duration); }  // it is gone when its animation ends
};

// On a path that is no line it flies over the middle, in one of four directions.
class Dragon : public AnimatedBoss {
 public:
  Dragon(const FishPlan&, fish::BD2Plus_FishSystem&);

 protected:
  void OnSpawned() override;
};

// It crosses to the right or to the left as the player sees it. There is one at a time.
class MonsterFish : public AnimatedBoss {
 public:
  MonsterFish(const FishPlan&, fish::BD2Plus_FishSystem&);

  void ToggleAnimation(bool isOn) override;

 protected:
  void OnSpawned() override;
  void FadeOut(float duration) override;

 private:
  Object& effect() const { return *sprite().object().find("DragonEffect"); }
};

class JellyfishKing : public fish::JellyfishKing {
 public:
  JellyfishKing(const FishPlan&, fish::BD2Plus_FishSystem&);

 protected:
  void ToDelayGetting() override;
};

}  // namespace BD2PlusZQ
