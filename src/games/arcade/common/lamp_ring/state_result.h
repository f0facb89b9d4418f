#pragma once

#include "games/arcade/common/lamp_ring/state.h"

namespace lamp_ring {

// Brings the panel back with the fields that have won, rolls the win into the credit, changes the stage after a
// fight, and acknowledges the result, unless the next round has opened meanwhile.
class StateResult : public State {
 public:
  float DEF_SHOW_RESULT_TIME = 3, DEF_END_DELAY = 1;
  bool m_bRollIsHeard = false;

  Routine run() override;
  void clear() override;
  FIELDS_ON(State, DEF_SHOW_RESULT_TIME, DEF_END_DELAY, m_bRollIsHeard)

 protected:
  virtual Routine settle();  // from the first sight of the result until the panel is done with
  virtual Routine takeWin();
  virtual void stageChanges() {}

  Routine rollWin();
  int32_t totalWin() const { return round().m_uiTotalWin; }
  static constexpr float kTakeDelay = 0.3f;
  int32_t m_iLeastToJoin = 16000;  // milliseconds of a betting that has begun meanwhile
};

}  // namespace lamp_ring
