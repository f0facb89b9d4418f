#pragma once

#include "games/fish/common/forts/aimed_fort.h"

namespace Brindor3::Player {

using namespace fish;

// Has a fast cannon, a machine gun and a focus cannon, which its button takes by turns; the others come with their
// bonus. A change takes a moment, and ends automatic fire; after a bonus cannon it goes on.
class Fort : public AimedFort {
 public:
  enum : uint32_t { LOCK_CANNON = 4, LOCK_WHEEL = 8 };  // the first for the laser and the drill

  float cooldownOf(int32_t cannon, float usual) const override;
  void ChangeCannon() override;
  void ChangeCannon(int32_t cannon) override;
  void updateCannons(float deltaTime) override;
  Vec2 GetPullbackPosition() override;  // where the column before it begins

  FIELDS_ON(AimedFort, m_AutoSign)

 protected:
  std::vector<std::unique_ptr<CannonBase>> makeCannons() override;
  int32_t nextCannon() const override;
  void OnShootSuccess(int32_t cannon) override;
  bool checkIdle(float) override { return false; }
  const std::vector<int32_t>& bulletsPerSecond() const override;
  void updateLocal(float deltaTime) override;
  void onUpdate() override { m_AutoSign->setActive(isLocalPlayer() && m_autoShoot); }

 private:
  Ref<Object> m_AutoSign;
};

}  // namespace Brindor3::Player
