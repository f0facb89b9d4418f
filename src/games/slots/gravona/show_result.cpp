#include "games/slots/gravona/show_result.h"

#include "games/slots/gravona/scatter_shine.h"

REGISTER_COMPONENT(GV_ShowResult)

void GV_ShowResult::ChkReelStopAni(bool /*bIsFree*/) {}
void GV_ShowResult::ReelStopSymEft(int32_t /*reelNum*/) {}
bool GV_ShowResult::ChkScatterShineStop() { return true; }
void GV_ShowResult::WinFrameShow() {}
void GV_ShowResult::WinFrameInit(bool /*m_bisEnterFree*/) {}
void GV_ShowResult::ShowSingleSymbol(bool /*bIsFree*/) {}
void GV_ShowResult::SymAniClose() {}
void GV_ShowResult::ShowFreeScatterWild() {}
void GV_ShowResult::SetListenFrameShow(int32_t /*i*/, bool /*show*/) {}
