#include "games/slots/gravona/jp_egg.h"

REGISTER_COMPONENT(GV_JpEgg)
