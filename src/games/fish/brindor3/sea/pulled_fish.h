#pragma once

#include "games/fish/common/sea/fish_base.h"

namespace Brindor3::Fish {

using namespace fish;

// A big fish. It bursts into coins and is pulled back to its catcher's seat, where its win counts up; then it fades.
// Those of one seat stand in a column before it, behind its banner, and close up when one has gone.
class PulledFish : public FishBase {
 public:
  using FishBase::FishBase;

 protected:
  void ToGetting() override;
  void UpdateGetting(float gameTime) override;
  void ToDying() override {}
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
