/*
 * Registers the slot's sound component, whose code stands in its header.
 */
#include "games/slots/gravona/audio_mgr.h"

REGISTER_COMPONENT(GV_AudioMgr)
