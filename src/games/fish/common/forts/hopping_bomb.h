#pragma once

#include "games/fish/common/forts/bullets.h"
#include "games/fish/common/forts/staged_bonus_controller.h"
#include "games/fish/common/ui/awards.h"

namespace fish {

// Hops from station to station for as long as its controller sends it on.
class HoppingBomb : public BulletBase {
 public:
  Callback<void()> onAttack;  // at the end of each hop

  void MoveBomb(int32_t locationIndex);
  void EndBomb() { enter(RELEASE); }
  float bombRange() const { return _bombRange; }

  FIELDS_ON(BulletBase, _bombRange, _moveBomb, _effect01)

 protected:
  void OnMove() override;
  void onUpdate() override;
  void onDisable() override;
  virtual Vec2 station(int32_t locationIndex) const { return BombStation(locationIndex); }

 private:
  void BeginMove();
  void Attack();

  float _bombRange = 60;
  Ref<Object> _moveBomb;
  Ref<BD2Plus_SpriteAnimation> _effect01;
  Ref<CounterFlower> _counter;
  Tween sq;
  SoundLoop m_hiss;
};

// Puts such a bomb in the place of the fish that has carried it. Each explosion's result says whether another follows.
class HoppingBombController : public StagedBonusController {
 protected:
  using StagedBonusController::StagedBonusController;

  void create(Info&, const BlastResultInfo&) override;
  void nextStage(const Info&, const BlastResultInfo&) override;
  void lastStage(const Info&, const BlastResultInfo&) override;

 private:
  void arm(const Info&);
};

}  // namespace fish
