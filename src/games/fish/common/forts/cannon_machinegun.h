#pragma once

#include "games/fish/common/forts/cannon_base.h"

namespace fish {

// A cannon whose pictures are drawn smaller, and perhaps with the muzzle below the body, while it is the active one.
class ShapedCannon : public CannonBase {
 public:
  void Initialize() override;
  void Release() override;

 protected:
  struct Shape {
    float OFFSET_SCALE;
    bool swapsOrder;
    float recoilTime = 0;  // of the muzzle, each way
    float bodyHeight = 35;
  };

  ShapedCannon(Fort& fort, int32_t type, std::string tag, float cooldown, Shape shape)
      : CannonBase(fort, type, std::move(tag), cooldown), m_shape(shape) {}

  void animate() override;

 private:
  void putOn(bool isOn);

  const Shape m_shape;
  Tween _tween;
};

// Two bullets side by side, for two bets.
class Cannon_MachineGun : public ShapedCannon {
 public:
  // The muzzle on the right; the other is as far on the left.
  Cannon_MachineGun(Fort& fort, int32_t type, Vec2 muzzleDirection)
      : ShapedCannon(fort, type, "cannon_machinegun", 0.16f, {0.6f, true, 0.08f}), m_muzzle(muzzleDirection) {}

  void Shoot(Vec2 position) override;
  void Shoot(const SyncBulletData&) override;

 private:
  void fireBoth(BulletBase& right, BulletBase& left);
  const Vec2 m_muzzle;
};

}  // namespace fish
