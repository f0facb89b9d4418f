#pragma once

#include "games/fish/common/sea/fish_base.h"

namespace fish {

// Carries the electric chain. In a dark level it takes shape out of nothing, and lights the water around it. Caught, it
// stands still until the chain lets it die.
class ElectricJellyFish : public FishBase {
 public:
  using FishBase::FishBase;

 protected:
  void OnSpawned() override;
  void OnDespawned() override;
  void UpdateMoving(float gameTime) override;
  void ToDying() override;

 private:
  std::optional<size_t> m_light;
  bool m_spawnedAnim = false;
};

}  // namespace fish
