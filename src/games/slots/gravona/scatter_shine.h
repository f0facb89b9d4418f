#pragma once

#include "engine/engine.h"

// The flash of one cell, over a scatter that counts. It takes two seconds, and the game waits for it.
class GV_ScatterShine : public Component {
 public:
  void Shine();
  bool GetComplete() const { return m_bComplete; }
  bool needsRect() const override { return true; }

 private:
  void end();
  bool m_bComplete = true;
  Tween m_fade;
  Sequence m_swell;
  Run m_rest;
};
