#pragma once

#include "games/fish/common/sea/ordinary_fish.h"

namespace BD2Plus {

// A small fish in frost. Killed, it waits until the frozen sea breaks.
class FrozenFish : public fish::SmallFish {
 public:
  using SmallFish::SmallFish;

 protected:
  Vec2 force() const override { return {}; }
  bool paysGolden() const override { return false; }
};

// Caught, it whirls from station to station and goes off at each, for as long as its controller sends it on.
class BombFish : public fish::FishBase {
 public:
  Callback<void()> onAttack;

  using FishBase::FishBase;
  void BombMove(int32_t locationIndex);
  void BombEnd() { Die(); }
  void ToggleBombRange(bool isOn) { m_Transform->find("bombRange")->setActive(isOn); }
  void ToggleAnimation(bool isOn) override { FishBase::ToggleAnimation(isOn || !isAlive()); }

 protected:
  void OnSpawned() override;
  void OnDespawned() override { stopMoveSound(); }
  void ToGetting() override;
  void ToDying() override { enter(State::DEAD); }

 private:
  void BombAttack();
  void stopMoveSound();

  Tween m_move;
  bool bombMoveSoundPlay = false;
};

// Caught, it takes the fort's place as a launcher and sends a torpedo into the sky.
class TorpedoFish : public fish::FishBase {
 public:
  using FishBase::FishBase;
  void Move(Vec2 position, float angle);

 protected:
  void OnSpawned() override;
  void ToGetting() override;
  void ToDying() override { enter(State::DEAD); }

 private:
  Object& emitter() const { return *m_Transform->find("emitter"); }
  void Fire();
};

}  // namespace BD2Plus
