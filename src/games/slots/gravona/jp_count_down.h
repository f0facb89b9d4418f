#pragma once

#include "engine/engine.h"

// Five seconds to pick an egg.
class GV_JpCountDown : public Component {
 public:
  Ref<Label> JpCountDown;

  bool m_bCountOver = false;  // the time is up; cleared by who acts on it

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
