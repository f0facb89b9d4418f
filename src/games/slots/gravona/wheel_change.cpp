#include "games/slots/gravona/wheel_change.h"

REGISTER_COMPONENT(GV_WheelChange)

void GV_WheelChange::_SetSpecialSymbol(int32_t /*num*/) {}
void GV_WheelChange::ReelState() {}
void GV_WheelChange::CompareData() {}
void GV_WheelChange::ShowLongReel() {}
void GV_WheelChange::LongSymbolReturn() {}
void GV_WheelChange::LongSymbolInit() {}
