#pragma once

#include "games/fish/common/forts/aimed_fort.h"

namespace Brindor4::Player {

using namespace fish;

// Fires plain bullets until its player chooses a skill.
class Fort : public AimedFort {
 public:
  using AimedFort::AimedFort;
  Vec2 GetPullbackPosition() override;

 protected:
  std::vector<std::unique_ptr<CannonBase>> makeCannons() override;
  int32_t nextCannon() const override;
  const std::vector<int32_t>& bulletsPerSecond() const override;
  void OnShootSuccess(int32_t cannon) override;
  bool checkIdle(float) override { return false; }
};

}  // namespace Brindor4::Player
