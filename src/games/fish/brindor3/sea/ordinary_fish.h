#pragma once

#include "games/fish/common/sea/fish_base.h"

namespace Brindor3::Fish {

using namespace fish;

// Struggles under its number for a second, fades for another, and then pays its coins.
class FadingFish : public FishBase {
 public:
  using FishBase::FishBase;

 protected:
  void ToDelayGetting() override;
  void ToGetting() override;
  void ToDying() override {}

 private:
  void pay();
};

// Carries a bonus weapon, which takes over where it is caught.
class BonusFish : public FishBase {
 public:
  using FishBase::FishBase;

 protected:
  void ToDelayGetting() override;
  void ToGetting() override;
  void ToDying() override {}

 private:
  void cry() const;
};

}  // namespace Brindor3::Fish
