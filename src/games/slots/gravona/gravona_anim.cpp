#include "games/slots/gravona/gravona_anim.h"

REGISTER_COMPONENT(GV_GravonaAnim)

void GV_GravonaAnim::ResetAnimState() {}
