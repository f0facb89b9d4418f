#pragma once

#include "games/fish/common/maps/sea_map.h"
#include "games/fish/common/sea/boss_base.h"
#include "games/fish/common/stage/king_sounds.h"
#include "games/fish/common/steering/steering.h"

namespace fish {

class KingSea;

// A boss. Those that find their own way stamp, roar and bite as they go.
class King : public BossBase {
 public:
  King(const FishPlan&, BD2Plus_FishSystem&, std::string banner, std::optional<Cue> roar);

 protected:
  void UpdateMoving(float gameTime) override;
  void vanish() override;
  bool paysItself() const override;
  bool hasBegunPowerup() const;
  virtual void hasExploded();
  KingSea& sea() const;
  virtual void show(Moment);

 private:
  void stamp(std::string_view foot);
};

// One tentacle of the kraken. Only the sight on its tip can be hit.
class KingTaco : public King {
 public:
  using King::King;
  Vec2 position() const override { return vec2(identifier()->colliders->worldPos()); }
  int32_t location() const;

 protected:
  void OnSpawned() override;
  void UpdateMoving(float gameTime) override;
  void ToGetting() override;

 private:
  Object& sight() const { return *m_Transform->find("crosshair"); }
};

// A path whose name ends in x shows it mirrored. Caught, it struggles on.
class KingCrabFish : public King {
 public:
  using King::King;

 protected:
  void OnSpawned() override;
  void ToGetting() override;
};

// Carries the light of its dark ground. When it is gone the light rests outside; a power-up leads it to the middle.
class KingCrystalFish : public King {
 public:
  using King::King;

 protected:
  void OnSpawned() override;
  void UpdateMoving(float gameTime) override;
  void ToGetting() override;
  void UpdateGetting(float gameTime) override;
  void OnDespawned() override;
  void hasExploded() override;

 private:
  Map2* map() const;  // none on other grounds
  void carryLight();
  void restLight();

  bool m_hasLetGo = false;
};

}  // namespace fish
