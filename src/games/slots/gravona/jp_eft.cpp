#include "games/slots/gravona/jp_eft.h"

#include "games/slots/gravona/jp_egg.h"

REGISTER_COMPONENT(GV_JpEft)
