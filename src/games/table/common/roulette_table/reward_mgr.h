#pragma once

#include "engine/engine.h"

// The banner of a win, ordinary or big, on which the amount rolls up. It stays until `init`.
class RL_RewardMgr : public Component {
 public:
  Ref<Object> m_mask, m_youWin, m_bigWin;

  void init();
  Routine show(int64_t money, bool isBig);  // ends two seconds after the amount stands; no win has no banner
  FIELDS(m_mask, m_youWin, m_bigWin)

 protected:
  void onCreate() override { init(); }
};
