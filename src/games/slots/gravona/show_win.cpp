#include "games/slots/gravona/show_win.h"

#include "games/slots/gravona/light.h"

REGISTER_COMPONENT(GV_ShowWin)

void GV_ShowWin::ShowWin(int32_t /*type*/) {}
void GV_ShowWin::ShowWinInit() {}
