#pragma once

#include "games/fish/brindor4/forts/focus_target.h"
#include "games/fish/brindor4/rules/weapons.h"
#include "games/fish/common/forts/cannon_targeted.h"

namespace Brindor4::Player {

using namespace fish;

constexpr float kMuzzle = 75;

// Is ready as soon as it is taken up again.
class FastCannon : public Cannon_Fast {
 public:
  explicit FastCannon(fish::Fort&);
  void Initialize() override;
  void Shoot(Vec2 position) override { fire(spawnLocal(position), kMuzzle); }
  void Shoot(const SyncBulletData& shot) override { fire(spawnRemote(shot.bulletCode), kMuzzle); }
};

// Strikes the fish that it aims at, at once.
class LightningCannon : public Cannon_Targeted {
 public:
  LightningCannon(fish::Fort&, FocusTarget&);
  void Update(float deltaTime) override;
  void Shoot(Vec2 position) override;
  void Shoot(const SyncBulletData&) override;

 protected:
  void searchTarget() override { lockOn(m_target.Keep()); }
  Ref<Object> aimPoint(Vec2) override { return m_target.Point(); }

 private:
  FocusTarget& m_target;
};

// Marks where the player's homing bullets go.
class Crosshair : public Component {
 public:
  void Aim(Object& point);  // it glides there, and stays on it
  void Hide();
  bool isOn(const Object& point) const { return m_point.get() == &point; }
  Vec2 place() const { return vec2(object().worldPos()); }

 protected:
  void onCreate() override { Hide(); }
  void onLate() override;

 private:
  Ref<Object> m_point;
  Vec3 m_from;
  float m_time = 0;
};

// Sends bullets after the fish that it aims at.
class FocusCannon : public CannonBase {
 public:
  FocusCannon(fish::Fort&, FocusTarget&);
  void Release() override;
  void Reset() override;
  void Update(float deltaTime) override;
  void Rotate(Vec2) override {}  // it follows its target
  void Shoot(Vec2 position) override;
  void Shoot(const SyncBulletData&) override;

 private:
  Crosshair& crosshair() const;

  FocusTarget& m_target;
};

class FocusBullet : public BulletBase {
 public:
  void Follow(FishBase&, Object& point, Ref<Crosshair>);

 protected:
  void UpdateMove(float deltaTime) override;
  void OnExplosion() override;

 private:
  Vec2 m_destination;
  int16_t m_fishSID = 0;
  Ref<FishBase> m_fish;
  Ref<Object> m_point;
  Ref<Crosshair> m_crosshair;  // none: another seat's
};

}  // namespace Brindor4::Player
