#pragma once

#include "games/arcade/common/lamp_ring/panel/reel_ctrl.h"

namespace lamp_ring {

// The window with the reels of the enemies. When two alike stand in it, frames spring from it one after the other.
class WheelHnd : public Component {
 public:
  std::vector<Ref<ReelCtrl>> m_vecReelCtrl;
  std::vector<Ref<Image>> m_vecFrame;
  Ref<Panel> m_goWheelAll;
  float m_fPreReelDelay = 1;

  void clear();
  void StartSpin();
  Routine StopSpin(std::vector<int8_t> enemies);  // until the last reel rests
  Routine PlayFrameEffect();
  void fadeOut() { m_goWheelAll->object().setActive(false); }
  FIELDS(m_vecReelCtrl, m_vecFrame, m_goWheelAll, m_fPreReelDelay)

 protected:
  void onStart() override { clear(); }
};

}  // namespace lamp_ring
