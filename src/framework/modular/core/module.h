#pragma once

#include "engine/engine.h"

namespace plexaMobile {

// One of the six services that the GameEngine makes, ticks and releases. Games reach each through its facade, whose
// `module` is none while no engine runs: using it then throws.
class Module : public Thing {
 public:
  virtual void Init() {}
  virtual void Release() = 0;
  virtual void Tick() {}
};

// The library's clock, in seconds; the GameEngine sets it.
struct Time {
  static inline float deltaTime = 0, fixedTime = 0, startupTime = 0;
  static float durationTime() { return float(Clock::real()) - startupTime; }
};

std::string dottedName(const std::type_info&);  // "plexaMobile.Input.InputModule"
std::string shortName(const std::type_info&);   // "InputModule"

}  // namespace plexaMobile
