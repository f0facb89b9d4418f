#pragma once

#include "engine/engine.h"
#include "engine/motion/animator.h"

// A firework that bursts again and again for as long as it is shown, each time in another colour and at another place
// near its own.
class FRW_FireWork : public Component {
 public:
  Ref<Animator> m_aniFireWork;  // with the state Burst, over an image
  std::vector<Color> m_vecColor;
  float m_fDelay = 0;  // before the first

  FIELDS(m_aniFireWork, m_vecColor, m_fDelay)

 protected:
  void onEnable() override { start(LoopFireWork()); }

 private:
  Routine LoopFireWork();
  void StartFireWork();
};
