#pragma once

#include "games/fish/common/sea/fish_base.h"

namespace fish {

// A fish that only pays. A bonus weapon may hold its catch back: then it stands where it was hit.
class OrdinaryFish : public FishBase {
 public:
  using FishBase::FishBase;

 protected:
  void ToGetting() override;
  void ToDelayGetting() override;

 private:
  void PlayFishVoice() const;
};

// Struggles for a moment, pushed aside by a fast bullet, and shrinks away while its coins jump.
class SmallFish : public OrdinaryFish {
 public:
  using OrdinaryFish::OrdinaryFish;

 protected:
  void ToGetting() override;
  void UpdateGetting(float gameTime) override;
  void ToDying() override;
  virtual Vec2 force() const;  // at most 1 long
  virtual bool paysGolden() const { return m_BlastData.IsOrdinary; }

 private:
  float m_GetTimer = 0;
};

// Is pulled to the fort that has caught it, where its win counts up; then it spins away.
class BigFish : public OrdinaryFish {
 public:
  using OrdinaryFish::OrdinaryFish;

 protected:
  void ToGetting() override;
  void ToDying() override;
  void UpdateDying(float gameTime) override;

 private:
  void Pullback();
  void OnTextAwardEnd();
};

}  // namespace fish
