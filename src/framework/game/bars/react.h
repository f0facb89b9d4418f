#pragma once

#include "engine/engine.h"

// A locked button of a bar is dark with all that stands on it, and takes no touches: a press that began on it means
// nothing later.
inline void react(const Ref<Button>& b, bool does) {
  if (!b || (b->interactable == does && b->touchable == does)) return;
  b->interactable = b->touchable = does;
  for (const Ref<Widget>& w : b->object().below<Widget>())
    if (&w->object() != &b->object()) w->tint = does ? Color{} : b->disabled.color;
}
