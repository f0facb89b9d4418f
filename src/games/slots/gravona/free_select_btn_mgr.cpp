#include "games/slots/gravona/free_select_btn_mgr.h"

#include "games/slots/gravona/free_select_btn_ctrl.h"

REGISTER_COMPONENT(GV_FreeSelectBtnMgr)

void GV_FreeSelectBtnMgr::FadeOut(Callback<void()> /*CB*/) {}
void GV_FreeSelectBtnMgr::ShowBtnList() {}
void GV_FreeSelectBtnMgr::CloseDoor() {}
