#pragma once

#include "engine/engine.h"

// The tree jackpot: eggs are picked one by one until the server ends the game.
class GV_JpGame : public Component {
 public:
  ENUM(JpState, int32_t, NONE = -1, WAIT, INIT, WAIT_CHOOSE, WAIT_SPIN_ACK, WAIT_OPEN, WAIT_SETTLE_ACK, CHECK_STATE,
       SHOW_WIN, JP_END)
  JpState m_stu = NONE;
  Ref<Object> m_goWheelRoot, m_goJpBG;
  Ref<Panel> m_cvsGrpJp, m_cvsGrpJpWin;
  std::vector<Ref<Object>> m_goJpWinPartical;

  bool m_bIsJpFinish = false;  // cleared by who entered the game

  void EnterJp();

  FIELDS(m_goWheelRoot, m_cvsGrpJp, m_cvsGrpJpWin, m_goJpWinPartical, m_goJpBG)
};
