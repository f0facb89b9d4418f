#pragma once

#include "engine/engine.h"

class GV_GlobalRes;

// The run of free spins, from its start or the choice of its mode to Take.
class GV_FreeGame : public Component {
 public:
  ENUM(FreeState, int32_t, NONE = -1, WAIT, WAIT_START_CLICK, WAIT_SELECT, INIT, SEND_SPIN_REQ, WAIT_SPIN_ACK,
       WAIT_STOP, SEND_SETTLE, WAIT_SETTLE_ACK, SHOW_RESULT, SHOW_YOU_WIN, FREE_EXIT, CHK_GV_JP_END)
  FreeState m_stu = NONE;

  bool m_bIsRecovery = false;  // entered at the join
  bool m_bisNoSelect = false;  // the mode is known
  bool m_bisFreeGame = false;  // from the entry until Take

  void EnterFree();
  bool GetIsFreeFinish() const;
  bool FreeFinish();
};
