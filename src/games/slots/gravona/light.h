#pragma once

#include "engine/engine.h"

// One light ray of the win panel: it changes its size at random.
class GV_Light : public Component {
 public:
  int32_t m_win = 0;  // 0 you win, 1 big win, 2 mega win
  bool m_bisOn = true, m_bisTurn = false;

  FIELDS(m_win)
};
