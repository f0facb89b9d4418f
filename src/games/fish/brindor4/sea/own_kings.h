#pragma once

#include "games/fish/common/kings/kings.h"

namespace Brindor4 {

// The mermaid, the phoenix and the dragons: each shows itself in one pass, which it hurries to end when the level is
// over.
class FlyingKing : public fish::King {
 public:
  FlyingKing(const fish::FishPlan& plan, fish::BD2Plus_FishSystem& system, std::string banner,
             std::optional<fish::Cue> bark, std::optional<fish::Cue> call = {})
      : King(plan, system, std::move(banner), bark), m_call(call) {}
  void Leave() override;

 protected:
  void UpdateMoving(float gameTime) override;
  void show(fish::Moment) override;

 private:
  std::optional<fish::Cue> m_call;  // on its way
  float m_ahead = 0;
  bool m_hurries = false;
};

// Loses its claws one after the other, the more it is hit. Caught, it stands still.
class CrabKing : public fish::KingCrabFish {
 public:
  using KingCrabFish::KingCrabFish;
  void OnHit(bool isLocal) override;

 protected:
  void OnSpawned() override;
  void ToGetting() override;

 private:
  struct Claw {
    int32_t track, hits;  // it holds so many
    std::string_view area, loss;
  };
  void lose(const Claw&);

  int32_t m_hitTimes = 0;
  std::vector<int32_t> m_lost;  // tracks
};

class CrystalKing : public fish::KingCrystalFish {
 public:
  using KingCrystalFish::KingCrystalFish;

 protected:
  void ToGetting() override;
  void vanish() override;
};

}  // namespace Brindor4
