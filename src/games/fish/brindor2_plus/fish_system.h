#pragma once

#include "games/fish/common/sea/fish_system.h"

namespace BD2Plus {

// This game's fish, and what its weapons do to them.
class BD2Plus_FishSystem : public fishing::BD2Plus_FishSystem {
 public:
  fishing::FishBase* KillFish(int32_t sid, const fishing::BlastData&) override;
  fishing::KillLook LookOf(int32_t bulletType) const override;
  bool PaysBossItself(int32_t bulletType) const override;
  std::string FishTag(fishing::enumFishKind) const override;

 protected:
  std::unique_ptr<fishing::FishBase> SetupFish(const fishing::FishPlan&) override;
  bool Flashes(int32_t bulletType) const override;
  void ShowKill(fishing::FishBase&, int32_t bulletType) override;
};

}  // namespace BD2Plus
