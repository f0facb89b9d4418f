#pragma once

#include "games/fish/brindor3/ui/tips.h"
#include "games/fish/common/forts/fort.h"

namespace Brindor3::Player {

using namespace fish;

// Has a fast cannon, a machine gun and a focus cannon, which its button takes by turns; the others come with their
// bonus. A change takes a moment. How fast they fire is the server's to say.
class Fort : public fish::Fort {
 public:
  enum : uint32_t { LOCK_CANNON = 4, LOCK_WHEEL = 8 };  // the first for the laser and the drill

  using fish::Fort::ChangeCannon;
  void ChangeCannon(int32_t cannon) override;
  float cooldownOf(int32_t cannon, float usual) const override;
  void AimAt(Vec2 place) { active().Rotate(place); }
  // The cannon fires once: when the touch that aims it ends, or its time is up.
  void AwaitShot(Callback<void(Vec2 muzzle, float angle)> fire);
  void Release() override;
  Vec2 GetPullbackPosition() override;  // where the column before it begins

  FIELDS_ON(fish::Fort, m_AutoSign, m_Countdown)

 protected:
  std::vector<std::unique_ptr<CannonBase>> makeCannons() override;
  int32_t nextCannon() const override;
  void OnShootSuccess(int32_t cannon) override;
  bool checkIdle(float) override { return false; }
  void updateLocal(float deltaTime) override;
  void onUpdate() override { m_AutoSign->setActive(isLocalPlayer() && m_autoShoot); }

 private:
  Ref<Object> m_AutoSign;
  Ref<Countdown> m_Countdown;
  Callback<void(Vec2, float)> m_fire;
  float _shootTimer = 0;
  bool m_hasAimed = false;
};

}  // namespace Brindor3::Player
