#pragma once

#include "games/fish/common/sea/ordinary_fish.h"
#include "games/fish/common/ui/bonus_notification.h"
#include "games/fish/zanqui/rules/weapons.h"

namespace BD2PlusZQ {

class SmallFish : public fish::SmallFish {
 public:
  using fish::SmallFish::SmallFish;

 protected:
  Vec2 force() const override;
};

// Only a cannon's catch is pulled to the fort; a bonus weapon's pays on the spot and is gone.
class BigFish : public fish::BigFish {
 public:
  using fish::BigFish::BigFish;

 protected:
  void ToGetting() override;
};

// A hero, or a golden fish. Caught by a cannon, it fades and stays until its banner has rolled the win up.
class HeroFish : public FishBase {
 public:
  using FishBase::FishBase;

 protected:
  void ToGetting() override;
  void ToDelayGetting() override;
  void UpdateGetting(float gameTime) override;
  void ToDying() override { enter(State::DEAD); }

 private:
  Banner _notification;
};

// A fish whose catch begins a bonus, which tells it when to die. A mark turns below it until it fades.
class BonusFishBase : public FishBase {
 public:
  using FishBase::FishBase;

 protected:
  void OnSpawned() override;
  void ToDelayGetting() override;
  void FadeOut(float duration) override;
  void toggleMark(bool isOn) { m_Transform->find("mark")->setActive(isOn); }
};

// A small fish that carries a bomb. Caught, it waits for the bomb to take its place.
class BombFish : public BonusFishBase {
 public:
  using BonusFishBase::BonusFishBase;

 protected:
  void ToGetting() override;
  void FadeOut(float duration) override;
  void ToDying() override { enter(State::DEAD); }
};

}  // namespace BD2PlusZQ
