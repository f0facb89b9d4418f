#include "games/slots/gravona/free_eft.h"

REGISTER_COMPONENT(GV_FreeEft)

void GV_FreeEft::ShowFreeTitle() {}
void GV_FreeEft::FreeBGChange(int32_t /*iState*/) {}
bool GV_FreeEft::GetFreeChangeOk() const { return true; }
void GV_FreeEft::ShowFreeTitleAgain() {}
void GV_FreeEft::HideShowTitleAgain() {}
bool GV_FreeEft::GetShowTitleAgain() const { return true; }
