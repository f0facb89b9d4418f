#pragma once

#include "games/fish/brindor3/sea/ordinary_fish.h"

namespace Brindor3::Fish {

// A big fish. It bursts into coins and is pulled back to its catcher's seat, where its win counts up; then it fades.
// Those of one seat stand in a column before it, behind its banner, and close up when one has gone.
class PulledFish : public CaughtFish {
 public:
  using CaughtFish::CaughtFish;

 protected:
  void ToGetting() override;
  void UpdateGetting(float gameTime) override;
  void OnDespawned() override;

 private:
  float size() const;  // half its thickness
  Vec2 placeBehind(const PulledFish* ahead) const;
  std::vector<PulledFish*>& column() const;
  void playWhale(Cue) const;
  void roll();
  void leave();
  void pay();
};

}  // namespace Brindor3::Fish
