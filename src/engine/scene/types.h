#pragma once

#include "engine/core/registry.h"

// What the compiler knows about classes, asked at run time.
namespace eng::scene {

bool isA(const std::type_info& type, const std::type_info& base);
bool isOfEngine(const std::type_info&);
const ClassEntry* engineBaseOf(const std::type_info&);  // the engine's class that a game's class stands on, if any

}  // namespace eng::scene
