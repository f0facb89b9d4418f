#include "games/slots/gravona/wild_stop_obj_to_bowl.h"

REGISTER_COMPONENT(GV_WildStopObjToBowl)
