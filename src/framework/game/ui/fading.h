#pragma once

#include "engine/engine.h"

// Comes and goes as a whole, by the panel beside it. While it is gone it takes no touches.
class Fading : public Component {
 public:
  bool shown() const { return m_shown; }
  void show(bool be);   // at once
  Tween fade(bool be);  // a later one takes its place
  FIELDS(m_shown, m_secs)

 protected:
  void onCreate() override { show(m_shown); }

 private:
  Ref<Panel> take(bool be);
  bool m_shown = false;
  float m_secs = 0.3f;
  Tween m_tween;
};
