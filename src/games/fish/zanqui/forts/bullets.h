#pragma once

#include "games/fish/common/forts/bullets.h"
#include "games/fish/zanqui/rules/weapons.h"

namespace BD2PlusZQ {

// Flies to its destination whatever is in the way, and hits all fish around that.
class HowitzerBullet : public BulletBase {
 public:
  void SetDestination(Vec2 dest) { _destination = dest; }
  static float moveTime(float distance);

  FIELDS_ON(BulletBase, atkRange)

 protected:
  void OnMove() override { start(fly()); }
  void OnExplosion() override;

 private:
  Routine fly();

  Vec2 _destination;
  float atkRange = 50;
};

// A gob of the poison fish. It becomes a cloud at its destination, which hits the fish in it a second later.
class PoisonBullet : public BulletBase {
 public:
  Vec2 destination;

  FIELDS_ON(BulletBase, atkRange, moveSpeed, effect)

 protected:
  void OnMove() override { start(fly()); }

 private:
  Routine fly();

  float atkRange = 75, moveSpeed = 0.3f;
  Ref<Object> effect;
};

// The beam stays where it was fired for as long as its clip plays, and hits the fish along it once.
class Laser : public BulletBase {
 public:
  FIELDS_ON(BulletBase, atkRange, atkDistance, firstAtkTime, m_SpriteAnimation)

 protected:
  void OnMove() override;
  void OnExplosion() override {}

 private:
  Routine AttackFishes();

  float atkRange = 50, atkDistance = 600, firstAtkTime = 0.7f;
  Ref<BD2Plus_SpriteAnimation> m_SpriteAnimation;
};

}  // namespace BD2PlusZQ
