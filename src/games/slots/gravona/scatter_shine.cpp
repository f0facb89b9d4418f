#include "games/slots/gravona/scatter_shine.h"

REGISTER_COMPONENT(GV_ScatterShine)

void GV_ScatterShine::Shine() {}
bool GV_ScatterShine::GetComplete() const { return true; }
