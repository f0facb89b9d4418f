#include "games/slots/gravona/msg_mgr.h"

REGISTER_COMPONENT(GV_MsgMgr)

void GV_MsgMgr::ShowMsg(int32_t /*iMsgNum*/) {}
void GV_MsgMgr::SetMsg(int32_t /*iMsgNum*/) {}
void GV_MsgMgr::UpMsg() {}
void GV_MsgMgr::HideMsg() {}
Routine GV_MsgMgr::_waitHideMsg(float /*fShowTime*/) { co_return; }
void GV_MsgMgr::SetFrameColor(bool /*bIsFree*/, bool /*bNow*/) {}
