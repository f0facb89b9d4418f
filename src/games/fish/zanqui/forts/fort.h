#pragma once

#include "games/fish/common/forts/fort.h"
#include "games/fish/zanqui/ui/ui_system.h"

namespace BD2PlusZQ {

// Has six cannons. Its button goes round the fast one, the machine gun and the howitzer; the lock-on cannon has a
// button of its own, and laser and flame come with their bonus. It shows the sign of the bonus that runs.
class Fort : public fish::Fort {
 public:
  enum : uint32_t { LOCK_DRILL = 4, LOCK_POISON = 8 };

  void ChangeCannon() override;
  void ChangeCannon(int32_t cannon) override;
  void ToggleFlameIcon(bool isOn) override;
  void showBonusIcon(int32_t bulletType);
  void ResetRotation() { m_CannonTransform->setAngles({}); }
  void LaserFire();
  Vec2 GetPullbackPosition() override;
  Vec2 GetPoisonFishPosition() const { return ahead({0, 0.75f}); }

  FIELDS_ON(fish::Fort, m_UISystem)

 protected:
  std::vector<std::unique_ptr<CannonBase>> makeCannons() override;
  int32_t nextCannon() const override;
  void resetAim(int32_t nextCannon) override;
  void updateLocal(float deltaTime) override;
  void aimAndShoot() override;
  void OnShootSuccess(int32_t cannon) override;
  void OnShootEnd(int32_t cannon) override;

 private:
  Vec2 ahead(Vec2 inPullbackDistances) const;
  bool mayTurn() const { return m_State == IDLE || m_State == LOCK; }

  Ref<BD2Plus_UISystem> m_UISystem;
  int32_t m_prevCannon = CANNON_FAST;  // the last one before this one that is paid for
};

}  // namespace BD2PlusZQ
