#pragma once

#include "ring_host.h"

namespace backend::lamp_ring {

// The host of a lamp ring whose rounds run by the clock, for all in the room.
MakesHost timedRing(const ::lamp_ring::Traits&);

}  // namespace backend::lamp_ring
