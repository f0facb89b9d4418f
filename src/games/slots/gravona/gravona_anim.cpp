/*
 * Puts the tree in use back to idle when its animation has ended.
 */
#include "games/slots/gravona/gravona_anim.h"

#include "games/slots/gravona/global_res.h"
#include "games/slots/gravona/gravona_mgr.h"

REGISTER_COMPONENT(GV_GravonaAnim)

void GV_GravonaAnim::ResetAnimState() { GV_GlobalRes::Instance()->m_GravonaMgr->GravonaIdle(); }
