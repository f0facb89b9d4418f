#pragma once

#include "games/fish/common/sea/fish_base.h"
#include "games/fish/zanqui/rules/weapons.h"
#include "games/fish/zanqui/rules/yarnok_pathes.h"

namespace BD2PlusZQ {

// The monkey king, whom an item calls. By its path's type it circles the field twice and dashes off, or crosses it in
// one of four ways. Caught, it is gone at once: its bonus shows what it pays.
class Yarnock : public FishBase {
 public:
  using FishBase::FishBase;

  void ToggleAnimation(bool isOn) override;

 protected:
  void OnSpawned() override;
  void UpdateMoving(float gameTime) override;
  void ToGetting() override;
  void ToDelayGetting() override;
  void ToDying() override;

 private:
  void MoveOut();

  std::optional<Flight> m_flight;
  bool m_isPaused = false;
  float m_time = 0;
  Tween m_shrinking;
};

}  // namespace BD2PlusZQ
