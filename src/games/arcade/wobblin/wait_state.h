#pragma once

#include "games/arcade/wobblin/panel/btn_bar_ctl.h"
#include "games/arcade/wobblin/round_state.h"

namespace wobblin {

// The table for who has just sat down: the lamps of the last round, and a toy until the next one begins.
class Wobblin_WaitForNextTurnState : public RoundState {
 public:
  Routine run() override;
  FIELDS_ON(RoundState, m_pxBtnBarCtl, m_waitForNextCtl2)

 protected:
  void onStart() override { m_waitForNextCtl2->setActive(false); }

 private:
  Ref<PXBtnBarCtl> m_pxBtnBarCtl;
  Ref<Object> m_waitForNextCtl2;
};

}  // namespace wobblin
