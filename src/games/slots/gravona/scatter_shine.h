#pragma once

#include "engine/engine.h"

// The flash of one cell, over a scatter that counts.
class GV_ScatterShine : public Component {
 public:
  void Shine();
  bool GetComplete() const;
};
