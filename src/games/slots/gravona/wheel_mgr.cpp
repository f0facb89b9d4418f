#include "games/slots/gravona/wheel_mgr.h"

#include "games/slots/gravona/reel.h"
#include "games/slots/gravona/reel_extra.h"

REGISTER_COMPONENT(GV_WheelMgr)

void GV_WheelMgr::StartSpin() {}
void GV_WheelMgr::SetReelFace(const std::vector<int32_t>& /*faces*/) {}
void GV_WheelMgr::ChkHaveListen() {}
void GV_WheelMgr::StopReel() {}
void GV_WheelMgr::StopReelNow() {}
void GV_WheelMgr::SetReelFaceNow(const std::vector<GV_ReelFace>& /*faces*/) {}
void GV_WheelMgr::SetReelFacePreLater(bool /*bIsFree*/) {}
void GV_WheelMgr::SetActiveSymbol(int32_t /*level*/) {}
void GV_WheelMgr::_setFreeFakeReel() {}
