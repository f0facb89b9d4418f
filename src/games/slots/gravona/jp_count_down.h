#pragma once

#include "engine/engine.h"

// Five seconds to pick an egg.
class GV_JpCountDown : public Component {
 public:
  Ref<Label> JpCountDown;

  bool m_bCountOver = false;

  void CountStart();
  void CountClose();

  FIELDS(JpCountDown)
};
