#pragma once

#include "engine/engine.h"

// What announces a large win while the reels still turn: flames on both sides of them, then smoke and a rumble.
class FRWP_WillBigWinEffectMgr : public Component {
 public:
  struct Flame {
    Ref<Panel> panel;
    float rise = 0.5f;  // seconds
    FIELDS(panel, rise)
  };
  Ref<Object> m_goForShake;
  std::vector<Flame> m_vecAnimFireEffect;
  std::vector<Ref<Panel>> m_vecAnimSmokeEffect;

  void PlayFireEffect(bool);
  void PlayScreenShakeEffect(bool);  // ends with a jolt
  void reset();                      // all is gone at once

  FIELDS(m_goForShake, m_vecAnimFireEffect, m_vecAnimSmokeEffect)

 protected:
  void onCreate() override { reset(); }

 private:
  bool m_isShaking = false;
};
