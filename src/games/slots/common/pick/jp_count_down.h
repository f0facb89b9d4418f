#pragma once

#include "engine/engine.h"

// Five seconds to pick an egg.
class PickJpCountDown : public Component {
 public:
  Ref<Label> JpCountDown;

  Event<int32_t> warns;       // with each of the last ticks: 3, 2, 1, 0
  bool m_bCountOver = false;  // the time is up

  void CountStart();
  void CountClose();

  FIELDS(JpCountDown)

 protected:
  void onStart() override { CountClose(); }
  void onUpdate() override;

 private:
  void show(int32_t secondsLeft);
  float m_fNowTime = 0;  // since the last tick
  int32_t m_fCountNum = 0;
};
