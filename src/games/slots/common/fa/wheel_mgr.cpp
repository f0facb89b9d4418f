#include "games/slots/common/fa/wheel_mgr.h"

#include "games/slots/common/fa/reel_ctrl.h"

FaReelCtrl& FaWheelMgr::control(int cell) const { return dynamic_cast<FaReelCtrl&>(reel(cell)); }

void FaWheelMgr::ShowChgSyb(int cell, uint8_t symbol) {
  control(cell).m_bPreview = false;
  StopSingle(cell, {symbol});
  control(cell).SetEndFace(symbol);
}

void FaWheelMgr::ShowBrightChgSyb(int cell, uint8_t symbol) {
  control(cell).ShowBright(picture(symbol), 1);
  ShowChgSyb(cell, symbol);
}
