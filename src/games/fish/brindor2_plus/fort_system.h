#pragma once

#include "games/fish/common/forts/fort_system.h"

namespace BD2Plus {

// Has four cannons; its button changes between the fast and the targeted one.
class Fort : public fish::Fort {
 public:
  enum : uint32_t { LOCK_TORPEDO = 8 };

 protected:
  std::vector<std::unique_ptr<fish::CannonBase>> makeCannons() override;
  int32_t nextCannon() const override;
  void OnShootSuccess(int32_t cannon) override;
};

// This game's numbers and templates of bullets.
class BD2Plus_FortSystem : public fish::BD2Plus_FortSystem {
 public:
  const fish::Weapons& weapons() const override;

 protected:
  std::string_view shapeOf(int32_t bulletType, bool isLocal) const override;
};

}  // namespace BD2Plus
