#pragma once

#include "games/fish/common/forts/cannon_machinegun.h"
#include "games/fish/common/forts/cannon_targeted.h"
#include "games/fish/common/forts/fort_system.h"
#include "games/fish/zanqui/rules/weapons.h"

namespace BD2PlusZQ {

// Lobs a shell to the very point that is touched.
class Cannon_Howitzer : public ShapedCannon {
 public:
  explicit Cannon_Howitzer(fish::Fort& fort)
      : ShapedCannon(fort, CANNON_HOWITZER, "cannon_howitzer", 0.4f,
                     {.OFFSET_SCALE = 0.85f, .swapsOrder = false, .bodyHeight = 50}) {}

  void Shoot(Vec2 position) override { lob(spawnLocal(position), position); }
  void Shoot(const SyncBulletData& shot) override { lob(spawnRemote(shot.bulletCode), shot.shootPosition); }

 protected:
  void animate() override { playOnBody("fire"); }

 private:
  void lob(BulletBase& shell, Vec2 destination);
};

// One shot. Touches only aim it, along a marker; the bet buttons fire it.
class Cannnon_Laser : public ShapedCannon {
 public:
  explicit Cannnon_Laser(fish::Fort& fort) : ShapedCannon(fort, CANNON_LASER, "cannon_laser", 3, {0.75f, true, 0.5f}) {}

  void Initialize() override;
  void Release() override;
  void Update(float deltaTime) override;
  void Rotate(Vec2 facePos) override;
  void Shoot(Vec2 position) override { _pos = position; }
  void Shoot(const SyncBulletData& shot) override { fire(spawnRemote(shot.bulletCode), m_MuzzleOffset); }
  void Fire();

 private:
  static constexpr float m_MuzzleOffset = 60;

  void removeRange() { stage().effects->Recycle(std::exchange(_laserRange, {})); }

  Ref<Object> _laserRange;
  Vec2 _pos;
  bool _freeze = false;
};

// Locks on the fish or the kind that the player has chosen; under automatic fire, failing that, on the largest.
class Cannon_Targeted : public fish::Cannon_Targeted {
 public:
  explicit Cannon_Targeted(fish::Fort& fort) : fish::Cannon_Targeted(fort, CANNON_TARGETED, 0.35f) {}

  void Initialize() override;
  void Release() override;
  void Reset() override;

 protected:
  void searchTarget() override;
};

}  // namespace BD2PlusZQ
