#pragma once

#include "games/fish/common/sea/fish_system.h"
#include "games/fish/zanqui/sea/ordinary_fish.h"

// For the fish that find their own way over the field. Their heads are at the bottom of their pictures.

namespace BD2PlusZQ {

inline bool isFarOut(Vec2 position) { return std::abs(position.x) > 900 || std::abs(position.y) > 700; }

void putAtTheStart(Object& fish, const FishPlan&);

// One step straight on. When the point `lookAhead` before it lies beyond an edge, it turns as a ball does first, and
// the camera gets a push. Gives its new heading if it has bounced; the fish is not turned to it yet.
std::optional<Vec2> Ricochet(Object& fish, float step, float lookAhead, BD2Plus_CameraManager&, float cameraForce);

void KillAnotherFish(const FishBase& newcomer, const fish::BD2Plus_FishSystem&);  // of its kind

// Swims straight across from where its path begins, until it is far out or a bonus takes it over.
class RoamingFish : public BonusFishBase {
 public:
  RoamingFish(const FishPlan& plan, fish::BD2Plus_FishSystem& system, float speed)
      : BonusFishBase(plan, system), MOVE_SPD(speed) {}

  void ToggleAnimation(bool isOn) override { FishBase::ToggleAnimation(isOn || !isAlive()); }

 protected:
  void OnSpawned() override;
  void UpdateMoving(float gameTime) override;
  void UpdateGetting(float gameTime) override { UpdateMoving(gameTime); }
  void ToGetting() override;
  void FadeIn(float duration) override { sprite().FadeIn(duration); }

 private:
  const float MOVE_SPD;
};

}  // namespace BD2PlusZQ
