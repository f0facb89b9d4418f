#pragma once

#include "games/fish/common/forts/fort.h"

namespace Brindor3::Player {

using namespace fish;

// Has a fast cannon, a machine gun and a focus cannon, which its button takes by turns; the others come with their
// bonus. A change takes a moment. How fast they fire is the server's to say.
class Fort : public fish::Fort {
 public:
  using fish::Fort::ChangeCannon;
  void ChangeCannon(int32_t cannon) override;
  float cooldownOf(int32_t cannon, float usual) const override;
  Vec2 GetPullbackPosition() override;  // where the column before it begins

  FIELDS_ON(fish::Fort, m_AutoSign)

 protected:
  std::vector<std::unique_ptr<CannonBase>> makeCannons() override;
  int32_t nextCannon() const override;
  void OnShootSuccess(int32_t cannon) override;
  bool checkIdle(float) override { return false; }
  void onUpdate() override { m_AutoSign->setActive(isLocalPlayer() && m_autoShoot); }

 private:
  Ref<Object> m_AutoSign;
};

}  // namespace Brindor3::Player
