#include "games/slots/common/trucks/wheel_mgr.h"

REGISTER_COMPONENT(Truck_WheelMgr)

void Truck_WheelMgr::onCreate() {
  m_iStopTogether = slot::kRows;
  CellSet::onCreate();
}

void Truck_WheelMgr::onStop(How how) {
  if (how == AtOnce) SndMgr->Play("SE_SPIN_STOP");
}

float Truck_WheelMgr::onTurn(int cell) {
  if (cell % slot::kRows == 0) SndMgr->Play("SE_SPIN_STOP");
  return m_vecStopTime.at(size_t(cell / slot::kRows));
}
