#include "games/slots/gravona/free_select_btn_ctrl.h"

REGISTER_COMPONENT(GV_FreeSelectBtnCtrl)

void GV_FreeSelectBtnCtrl::OnBtnClick(int32_t /*num*/) {}
