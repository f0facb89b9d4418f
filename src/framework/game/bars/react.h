#pragma once

#include "engine/engine.h"

// A locked button of a bar shows it and takes no touches, so that a press that began on it means nothing later.
inline void react(const Ref<Button>& b, bool does) {
  if (b) b->interactable = b->touchable = does;
}
