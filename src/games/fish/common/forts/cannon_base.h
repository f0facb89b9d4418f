#pragma once

#include "games/fish/common/forts/bullets.h"

namespace fish {

class Fort;

struct SyncBulletData {  // another player's shot, to be fired here too
  int32_t bulletCode = 0;
  Vec2 shootPosition;
  int32_t fishSID = -1;
};

// One of a fort's cannons. They share its barrel, and only the active one acts: it turns, gets a bullet from the fort
// system, starts it, and cools down before the next shot.
class CannonBase : public Thing {
 public:
  Event<int32_t /*cannon*/> onShootSuccess, onShootEnd;

  // The tag names its clips: "cannon_fast".
  CannonBase(Fort&, int32_t type, std::string tag, float cooldown);
  virtual void Initialize() { m_released = false; }
  virtual void Release() { m_released = true; }
  virtual void Reset() {}  // a level begins
  virtual void Update(float deltaTime);
  virtual void Rotate(Vec2 facePos);  // never back into its own seat
  virtual void Shoot(Vec2 position);
  virtual void Shoot(const SyncBulletData&);
  virtual std::string AnimationTag() const { return m_tag; }
  int32_t type() const { return m_CannonType; }
  bool isCoolingDown() const { return m_cooldownTimer > 0; }
  float cooldownLeft() const { return m_cooldownTimer / cooldown(); }  // as a share
  float cooldown() const;                                              // between two shots

 protected:
  static constexpr float MUZZLE_OFFSET = 100;

  virtual BulletBase& spawnLocal(Vec2 position);  // both of the cannon's own type
  virtual BulletBase& spawnRemote(int32_t bulletCode);
  virtual void animate() {}
  void launch(BulletBase&, Vec2 fromTheBarrel);  // in the barrel's own directions
  void fire(BulletBase&, float muzzleOffset = MUZZLE_OFFSET);
  void playOnBody(std::string_view clip);  // and then it rests again
  void beginCooldown();
  const SeaStage& stage() const;

  Fort& m_Fort;
  Object &m_CannonTransform, &m_Body, &m_Muzzle;
  const int32_t m_CannonType;
  const std::string m_tag;
  const float m_cooldown;
  float m_cooldownTimer = 0;
  float m_overrun = 0;  // by which the last one ended before its frame; never above 0
  bool m_released = true;
};

// Fires plain bullets of the given type, and recoils.
class Cannon_Fast : public CannonBase {
 public:
  Cannon_Fast(Fort& fort, int32_t type, std::string tag, float cooldown, int32_t bulletType)
      : CannonBase(fort, type, std::move(tag), cooldown), m_bulletType(bulletType) {}
  void Initialize() override;
  void Release() override;

 protected:
  BulletBase& spawnLocal(Vec2 position) override;
  BulletBase& spawnRemote(int32_t bulletCode) override;
  void animate() override;

 private:
  void ResetAnimation();
  int32_t m_bulletType;
  Tween m_sequence;
};

class Cannon_Flame : public CannonBase {
 public:
  Cannon_Flame(Fort& fort, int32_t type) : CannonBase(fort, type, "cannon_flame", 0.16f) {}
  void Initialize() override;
  void Release() override;

 protected:
  BulletBase& spawnLocal(Vec2 position) override;
  void animate() override { playOnBody("shoot"); }
};

}  // namespace fish
