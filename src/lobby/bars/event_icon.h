#pragma once

#include "engine/engine.h"

// A lobby feature's icon, on its way between the lobby's bottom bar, the list beside a game and where it waits.
struct EventIcon {
  Ref<Object> IconTransform;
  int32_t SortPriority = 0;
  bool operator==(const EventIcon&) const = default;
};
