#pragma once

#include "games/fish/common/forts/fort_system.h"

namespace Brindor3::Player {

using namespace fishing;

class Fort : public fishing::Fort {
 protected:
  std::vector<std::unique_ptr<CannonBase>> makeCannons() override;
  int32_t nextCannon() const override;
  void OnShootSuccess(int32_t cannon) override;
};

// This game's numbers and templates of bullets.
class FortSystem : public BD2Plus_FortSystem {
 public:
  const Weapons& weapons() const override;

 protected:
  std::string_view shapeOf(int32_t bulletType, bool isLocal) const override;
  HitData hitData(const BulletBase&, const std::vector<int16_t>& fishes) const override;
};

}  // namespace Brindor3::Player
