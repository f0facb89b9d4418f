#include "games/slots/gravona/jp_show_win.h"

REGISTER_COMPONENT(GV_JpShowWin)

void GV_JpShowWin::ShowJpWinPanel(int32_t /*Chicken*/, float /*WinNum*/, bool /*Special*/, float /*BonusWinNum*/) {}
void GV_JpShowWin::HideJpWinPanel() {}
