#include "games/slots/gravona/msg_mgr.h"

REGISTER_COMPONENT(GV_MsgMgr)

void GV_MsgMgr::ShowMsg(int32_t /*iMsgNum*/) {}
void GV_MsgMgr::SetMsg(int32_t /*iMsgNum*/) {}
void GV_MsgMgr::UpMsg() {}
void GV_MsgMgr::HideMsg() {}
void GV_MsgMgr::AutoHideMsg(float /*fShowTime*/) {}
void GV_MsgMgr::SetFrameColor(bool /*bIsFree*/, bool /*bNow*/) {}
