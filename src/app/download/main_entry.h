#pragma once

#include "engine/engine.h"

// The object "MainEntry", which carries what lives as long as the client. The entry scene brings it; a game that runs
// on its own gets an empty one.
Object& mainEntry();

// The one component of its class there.
template <class T>
T& onMainEntry() {
  if (const Ref<T> known = mainEntry().get<T>()) return *known;
  return mainEntry().add<T>();
}
