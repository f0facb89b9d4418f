#include "games/slots/gravona/wild_obj_mgr.h"

#include "games/slots/gravona/wild_obj_creat.h"

REGISTER_COMPONENT(GV_WildObjMgr)

void GV_WildObjMgr::ShowWildStopObj() {}
void GV_WildObjMgr::SetCoinCount(int32_t /*num*/) {}
bool GV_WildObjMgr::GetAllComplete() { return true; }
