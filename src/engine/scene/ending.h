#pragma once

#include "engine/core/callback.h"

namespace eng::scene {

// load() is about to destroy the open scenes: the last moment to take a kept object out from below one of theirs.
inline Event<> ending;

}  // namespace eng::scene
