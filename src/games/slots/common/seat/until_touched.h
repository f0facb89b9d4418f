#pragma once

#include <algorithm>

#include "engine/engine.h"
#include "engine/ui/touch.h"

// Until the player touches the screen anywhere: a banner that has told all then gives the reels free.
inline Routine untilTouched() {
  co_await until([] { return std::ranges::any_of(input::pointers(), &Pointer::down); });
}
