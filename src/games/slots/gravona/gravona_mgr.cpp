#include "games/slots/gravona/gravona_mgr.h"

REGISTER_COMPONENT(GV_GravonaMgr)

void GV_GravonaMgr::SetTreeInit() {}
void GV_GravonaMgr::GravonaInit() {}
void GV_GravonaMgr::GravonaIdle() {}
void GV_GravonaMgr::ChkTree() {}
void GV_GravonaMgr::GravonaLevelUp() {}
void GV_GravonaMgr::GravonaGetCoin() {}
void GV_GravonaMgr::GravonaPrepareJP() {}
void GV_GravonaMgr::GravonaJP() {}
void GV_GravonaMgr::GravonaLevelDown() {}
