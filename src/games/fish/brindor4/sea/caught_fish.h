#pragma once

#include "games/fish/common/sea/fish_base.h"

namespace Brindor4 {

using namespace fish;

namespace UI {
class AwardPanel;
class ScoreRoll;
}  // namespace UI

// One that an ordinary shot catches, and what that pays. The win counts when its show is over.
class AwardFish : public FishBase {
 public:
  using FishBase::FishBase;

 protected:
  static constexpr float kFades = 0.5f;

  void ToGetting() override;
  void ToDelayGetting() override { AwardFish::ToGetting(); }
  void ToDying() override {}
  void OnDespawned() override;
  UI::AwardPanel& awards() const;
  void pay();
  void struggle();  // for three seconds, under its number

 private:
  bool m_owes = false;
};

class CommonFish : public AwardFish {
 public:
  using AwardFish::AwardFish;

 protected:
  void ToGetting() override;
};

// Bursts into coins and swims to its catcher's seat, where its win counts up; but an award's banner stands there, so
// what that catches stays where it is.
class BigFish : public AwardFish {
 public:
  using AwardFish::AwardFish;

 protected:
  void ToGetting() override;
  void OnDespawned() override;

 private:
  Vec2 placeAtSeat() const;
  void ShowWin();
  void ShowCoins();
  Ref<UI::ScoreRoll> m_roll;
};

// Carries an award, which takes over where it is caught.
class BonusFish : public AwardFish {
 public:
  using AwardFish::AwardFish;

 protected:
  void ToGetting() override;
  void ToDelayGetting() override;

 private:
  void cry();  // once
  bool m_hasCried = false;
};

}  // namespace Brindor4
