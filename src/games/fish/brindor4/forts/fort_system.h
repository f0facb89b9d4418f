#pragma once

#include "games/fish/common/forts/fort_system.h"

namespace Brindor4::Player {

using namespace fish;

// This game's numbers and templates of bullets.
class FortSystem : public BD2Plus_FortSystem {
 public:
  const Weapons& weapons() const override;

 protected:
  std::string_view shapeOf(int32_t bulletType, bool isLocal) const override;
  HitData hitData(const BulletBase&, const std::vector<int16_t>&) const override { return {}; }
  bool bulletsLockHome() const override { return false; }
  void OnError(BulletBase&) override;
};

}  // namespace Brindor4::Player
