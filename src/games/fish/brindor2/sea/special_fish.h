#pragma once

#include "games/fish/brindor2/rules/path_line.h"
#include "games/fish/common/sea/fish_system.h"
#include "games/fish/common/sea/ordinary_fish.h"

namespace BD2 {

using namespace fish;

// Puffs itself up now and then, and never twice without swimming in between.
template <class Base>
class BD2_fishFuguHnd : public Base {
 public:
  using Base::Base;

 protected:
  void OnSpawned() override {
    Base::OnSpawned();
    m_isPuffed = false;
    m_pass = 0;
  }

  void UpdateMoving(float gameTime) override {
    constexpr float kPass = 0.9f, kPuffed = 1.35f;
    Base::UpdateMoving(gameTime);
    if (!this->isSpawned() || (m_pass += this->_deltaTime) < kPass) return;
    m_pass = 0;
    const int32_t dice = Random::global().range(0, 10);
    if (m_isPuffed ? dice < 4 : dice > 2) return;
    m_isPuffed = !m_isPuffed;
    tween::scale(this->m_Transform, Uniform(m_isPuffed ? kPuffed : 1), 0.35f).ease(Ease::OutBack);
  }

 private:
  bool m_isPuffed = false;
  float m_pass = 0;
};

// A small fish that carries the whirlwind or the chain lightning, in a mark that everybody sees.
class FeatureFish : public SmallFish {
 public:
  FeatureFish(const FishPlan& plan, fish::BD2Plus_FishSystem& system, eFishKind feature)
      : SmallFish(plan, system), m_feature(feature) {}

 protected:
  void OnSpawned() override;
  void OnDespawned() override { mark(false); }

 private:
  void mark(bool isOn);
  eFishKind m_feature;
};

// Carries a cannon. Caught, it pays for itself and is gone: its weapon is the fort's.
class CannonCrab : public FishBase {
 public:
  using FishBase::FishBase;

 protected:
  void ToGetting() override;
  void ToDying() override { Shrink(0.5f, Ease::InQuad); }
};

// The bomb crab. Caught, it goes to the middle, and throws bombs from there as its controller says. A circle goes with
// each and shows how far it reaches.
class BD2_fishBombHnd : public FishBase {
 public:
  static constexpr float DEF_EXPLO_R = 350;

  using FishBase::FishBase;
  // After so many others; the first goes off at the crab itself. `ready` is told once.
  void shootBomb(Vec2 to, int32_t thrown, Callback<void()> ready);
  void doExplo(bool isLastOnce);
  Vec2 BombEffectPos() const { return m_circle ? vec2(m_circle->pos()) : position(); }
  int32_t BombTimes() const { return m_iBombPosIdx; }
  Vec2 ShootToPos() const { return BombStation(m_iBombPosIdx); }

 protected:
  void OnSpawned() override;
  void ToGetting() override;
  void ToDying() override { enter(State::DEAD); }
  void OnDespawned() override;

 private:
  void showCircle(bool hasBomb);
  void arrived();

  Ref<Object> m_circle;  // from its catch to its end
  int32_t m_iBombPosIdx = 0;
  Callback<void()> m_ready;
  Tween m_forced;
};

}  // namespace BD2
