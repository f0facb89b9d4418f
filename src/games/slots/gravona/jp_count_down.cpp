#include "games/slots/gravona/jp_count_down.h"

REGISTER_COMPONENT(GV_JpCountDown)

void GV_JpCountDown::CountStart() {}
void GV_JpCountDown::CountClose() {}
