#pragma once

#include "games/fish/common/forts/fort.h"
#include "games/fish/common/ui/tips.h"

namespace fish {

// A fort that bonus weapons borrow for one shot, which its player aims. How fast it fires otherwise is the server's to
// say.
class AimedFort : public Fort {
 public:
  void aimAt(Vec2 place) { active().Rotate(place); }
  Vec2 muzzle() const;
  float heading() const { return m_CannonTransform->worldAngles().z; }
  // The cannon fires once: when the touch that aims it ends, or its time is up.
  void awaitShot();
  bool awaitsShot() const { return m_awaitsShot; }
  void forgetShot();
  void Release() override;
  using Fort::ChangeCannon;
  void ChangeCannon(int32_t cannon) override;  // it stays locked
  float cooldownOf(int32_t cannon, float usual) const override;

  FIELDS_ON(Fort, m_Countdown)

 protected:
  virtual const std::vector<int32_t>& bulletsPerSecond() const = 0;  // of each cannon, as the room wants it
  void updateLocal(float deltaTime) override;

 private:
  Ref<Countdown> m_Countdown;
  float _shootTimer = 0;
  bool m_awaitsShot = false, m_hasAimed = false;
};

}  // namespace fish
