#pragma once

#include "games/fish/common/sea/fish_system.h"
#include "games/fish/zanqui/rules/weapons.h"

namespace BD2PlusZQ {

// This game's fish, what its weapons do to them, and what happens to all of them at once.
class BD2Plus_FishSystem : public fish::BD2Plus_FishSystem {
 public:
  FishBase* KillFish(int32_t sid, const BlastData&) override;
  KillLook lookOf(int32_t) const override { return KillLook::Burns; }  // a fish that is held struggles
  bool paysBossItself(int32_t bulletType) const override { return bulletType <= CANNON_TARGETED; }

  bool diesUncaught() const override { return true; }
  void Update(float deltaTime) override { step(deltaTime); }  // what was caught in the ice still plays out

  void Freeze();  // the level's clock stands, and the fish are ice
  void thaw();
  void FadeFishes();

 protected:
  std::unique_ptr<FishBase> SetupFish(const FishPlan&) override;
  void onSupplied(const FishBase& fish) override { announce(fish); }
  bool flashes(int32_t bulletType) const override { return bulletType < CANNON_BOMB || bulletType == CANNON_ZANQUI; }
  void showKill(FishBase&, int32_t bulletType) override;
  std::string nameInErrors(const sFishInfo&) const override;
};

}  // namespace BD2PlusZQ
