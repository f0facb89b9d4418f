#pragma once

#include "engine/motion/animator.h"
#include "games/fish/common/sea/fish_base.h"
#include "games/fish/common/ui/boss_token.h"

namespace fish {

// A king of the sea. Caught, it trembles, bursts into coins and fades; its win comes with a medal and a banner, and the
// player who has caught it can't leave before that is over.
class BossBase : public FishBase {
 public:
  struct Manner {
    std::string banner;         // "king_lobster"
    std::optional<Cue> caught;  // none: silent
    Cue dies;
    int coinStep = 0;  // coins burst from every so manieth hit area; 0: from the first and the odd ones
    ShakeProperties trembling{.frequency = 40, .mangnitude = 35, .duration = 1.8f};
  };
  BossBase(const FishPlan& plan, BD2Plus_FishSystem& system, Manner manner)
      : FishBase(plan, system), m_manner(std::move(manner)) {}
  void Release() override;
  void ToggleAnimation(bool isOn) override;

 protected:
  void ToGetting() override;
  void ToDelayGetting() override;
  void UpdateGetting(float gameTime) override;
  void ToDying() override;
  void OnDespawned() override;
  void FadeOut(float duration) override;  // and it is dead
  virtual void vanish() { FadeOut(1.5f); }
  virtual bool paysItself() const;

 private:
  void burstIntoCoins();

  Manner m_manner;
  BossClaim m_claim;
  double _shakingTime = 0;
  Vec2 _originPosition;
  bool m_locksHome = false;
};

// Its own animation carries it across the screen, from the start of its path towards the end.
class Dragon : public BossBase {
 public:
  using BossBase::BossBase;
  void Sync(float syncTime) override;
  void ToggleAnimation(bool isOn) override;
  Vec2 position() const override { return vec2(identifier()->colliders->worldPos()); }

 protected:
  void OnSpawned() override;
  void UpdateMoving(float gameTime) override;
  void ToGetting() override;  // it keeps its layer
  void vanish() override { enter(State::DEAD); }

  std::string m_crossing = "swim", m_leaveState = "empty";  // of its animator

 private:
  Animator& animator() const { return *m_Transform->get<Animator>(); }
};

// The lantern of the dark level: its light swells and sinks.
class JellyfishKing : public BossBase {
 public:
  using BossBase::BossBase;

 protected:
  void UpdateMoving(float gameTime) override;
  void OnDespawned() override;

 private:
  float m_shineTick = 0;
};

}  // namespace fish
