#include "games/slots/gravona/jp_board_mgr.h"

REGISTER_COMPONENT(GV_JpBoardMgr)

void GV_JpBoardMgr::SetJpValues(const std::vector<int32_t>& /*vecJpValues*/, bool /*bForceUpdate*/) {}
void GV_JpBoardMgr::onBroadcastGVJpAck() {}
void GV_JpBoardMgr::StopUpdate() {}
void GV_JpBoardMgr::StopUpdateAndShowFinal() {}
void GV_JpBoardMgr::CanUpdate() {}
