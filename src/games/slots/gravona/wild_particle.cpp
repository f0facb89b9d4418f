#include "games/slots/gravona/wild_particle.h"

REGISTER_COMPONENT(GV_WildParticle)
