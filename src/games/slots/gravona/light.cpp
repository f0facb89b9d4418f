/*
 * Registers the light ray component, whose routine starts on enable and stops on disable.
 */
#include "games/slots/gravona/light.h"

REGISTER_COMPONENT(GV_Light)
