/*
 * Overwrites the shared slice, clock and random source; numbers drawn before the call are not
 * repeated.
 */
#include "engine/scene/simulate.h"

#include "engine/core/clock.h"
#include "engine/core/number.h"

namespace eng::scene {

void simulate(int32_t seed) {
  sliceSecs = 1e9;
  Clock::scale = 1;
  Clock::simulate(1748829600000, 8 * 60);  // Monday, 2 June 2025, 10:00
  Random::global() = Random(seed);
}

}  // namespace eng::scene
