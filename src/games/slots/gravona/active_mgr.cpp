#include "games/slots/gravona/active_mgr.h"

REGISTER_COMPONENT(GV_ActiveMgr)

void GV_ActiveMgr::SetActiveAndTopJp(int32_t /*type*/, bool /*bNow*/) {}
void GV_ActiveMgr::ShowActiveBar() {}
void GV_ActiveMgr::HideActiveBar() {}
