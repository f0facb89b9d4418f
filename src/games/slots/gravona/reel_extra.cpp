#include "games/slots/gravona/reel_extra.h"

REGISTER_COMPONENT(GV_ReelExtra)

void GV_ReelExtra::SetImage(int32_t /*stateUp*/, int32_t /*stateDown*/) {}
