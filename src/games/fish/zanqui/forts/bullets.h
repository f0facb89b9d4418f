#pragma once

#include "games/fish/common/forts/bullets.h"
#include "games/fish/zanqui/ui/awards.h"
#include "games/fish/zanqui/ui/ui_system.h"

namespace BD2PlusZQ {

// Flies to its destination whatever is in the way, and hits all fish around that.
class HowitzerBullet : public BulletBase {
 public:
  void SetDestination(Vec2 dest) { _destination = dest; }
  static float MoveTime(float distance);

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

// Comes out of a bomb fish, and hops from station to station for as long as its controller sends it on.
class Bomb : public BulletBase {
 public:
  Callback<void()> onAttack;  // at the end of each hop

  void MoveBomb(int32_t locationIndex);
  void EndBomb() { enter(RELEASE); }
  float bombRange() const { return _bombRange; }

  FIELDS_ON(BulletBase, _bombRange, _moveBomb, _effect01, m_UISystem)

 protected:
  void OnMove() override;
  void onUpdate() override;
  void onDisable() override;

 private:
  void BeginMove();
  void Attack();

  float _bombRange = 60;
  Ref<Object> _moveBomb;
  Ref<BD2Plus_SpriteAnimation> _effect01;
  Ref<BD2Plus_UISystem> m_UISystem;
  Ref<CounterFlower> _counter;
  Tween sq;
  SoundLoop m_hiss;
};

}  // namespace BD2PlusZQ
