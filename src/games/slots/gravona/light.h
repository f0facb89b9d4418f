#pragma once

#include "engine/engine.h"

// One light ray of the win panel: as long as it shows it changes its size at random.
class GV_Light : public Component {
 public:
  int32_t m_win = 0;  // 0 you win, 1 big win, 2 mega win
  FIELDS(m_win)

 protected:
  void onEnable() override { start(RandomLight()); }
  void onDisable() override { stopAll(); }

 private:
  Routine RandomLight();
};
