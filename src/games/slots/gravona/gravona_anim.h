#pragma once

#include "engine/engine.h"

// On the animated tree: its animation says here when it has ended.
class GV_GravonaAnim : public Component {
 public:
  void ResetAnimState();

  METHODS(ResetAnimState)
};
