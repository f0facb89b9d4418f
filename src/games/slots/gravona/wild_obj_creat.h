#pragma once

#include "engine/engine.h"

// The source of one cell's coins.
class GV_WildObjCreat : public Component {
 public:
  bool m_isLeft = false;  // they swing out to the left

  FIELDS(m_isLeft)
};
