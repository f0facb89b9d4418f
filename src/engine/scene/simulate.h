#pragma once

#include <cstdint>

namespace eng::scene {

// From now on a run is the same every time: the day starts at the same morning at UTC+8, chance from this seed, and
// scenes load within a frame, however long that takes. Each Loop::frame() gets its time from the caller.
void simulate(int32_t seed);

// How long a frame may spend on each of what can go on in the next: scenes that are added beside the running one, and
// messages that have waited.
inline double sliceSecs = 0.004;

}  // namespace eng::scene
