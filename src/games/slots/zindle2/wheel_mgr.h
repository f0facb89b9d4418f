#pragma once

#include "games/slots/common/fa/wheel_mgr.h"

// Zindle 2's window as fifteen reels of one row, which stop cell by cell, and more slowly after a second scatter.
class ZDL2_WheellMgr : public FaWheelMgr {
 public:
  float m_fListenTime = 0.6f;

  FIELDS_ON(FaWheelMgr, m_fListenTime)

 protected:
  void onStop(How) override;
  float onTurn(int cell) override;

 private:
  bool announceScatter(int cell);  // false: it is too late for three of them
  void stopTwoScatterSound();

  int m_iScatters = 0;
  int32_t m_iTwoScatterChannel = -1;
  bool m_isListening = false;
};
