#include "games/slots/gravona/wild_obj_creat.h"

REGISTER_COMPONENT(GV_WildObjCreat)
