#pragma once

#include "games/fish/common/sea/fish_base.h"

namespace Brindor3::Fish {

using namespace fish;

// A bonus weapon may hold its catch back: then it struggles where it was hit.
class CaughtFish : public FishBase {
 public:
  using FishBase::FishBase;

 protected:
  void ToDelayGetting() override;
  void ToGetting() override { ToDelayGetting(); }
  void ToDying() override {}
};

// Struggles under its number for a second, fades for another, and then pays its coins.
class FadingFish : public CaughtFish {
 public:
  using CaughtFish::CaughtFish;

 protected:
  void ToGetting() override;

 private:
  void pay();
};

// Carries a bonus weapon, which takes over where it is caught.
class BonusFish : public CaughtFish {
 public:
  using CaughtFish::CaughtFish;

 protected:
  void ToGetting() override;

 private:
  void cry() const;
};

}  // namespace Brindor3::Fish
