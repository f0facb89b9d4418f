#pragma once

#include "ring_host.h"

namespace backend::lamps {

// The host of a lamp ring whose rounds run by the clock, for all in the room.
MakesHost timedRing(const lampring::Traits&);

}  // namespace backend::lamps
