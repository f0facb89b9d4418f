#pragma once

#include "games/slots/common/fa/wheel_mgr.h"

// Zindle's fifteen cells, which stop one after the other. Gold fa and scatters flash when they land.
class Zindle_WheelMgr : public FaWheelMgr {
 public:
  float m_fFlashTime = 1.2f;

  Routine flashed();  // until the last one has
  void endFlash();

  FIELDS_ON(FaWheelMgr, m_fFlashTime)

 protected:
  void onStop(How) override;
  float onTurn(int cell) override;

 private:
  double m_flashesUntil = 0;
};
