/*
 * Overrides the points at which the shared fish system asks for a fish's class or tag and for the
 * treatment of a bullet type, so its flow runs on with this game's answers.
 */
#pragma once

#include "games/fish/common/sea/fish_system.h"

namespace BD2Plus {

// This game's fish, and what its weapons do to them.
class BD2Plus_FishSystem : public fish::BD2Plus_FishSystem {
 public:
  fish::FishBase* KillFish(int32_t sid, const fish::BlastData&) override;
  fish::KillLook lookOf(int32_t bulletType) const override;
  bool paysBossItself(int32_t bulletType) const override;
  std::string FishTag(fish::enumFishKind) const override;

 protected:
  std::unique_ptr<fish::FishBase> SetupFish(const fish::FishPlan&) override;
  bool flashes(int32_t bulletType) const override;
  void showKill(fish::FishBase&, int32_t bulletType) override;
};

}  // namespace BD2Plus
