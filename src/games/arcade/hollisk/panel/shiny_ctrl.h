#pragma once

#include "engine/engine.h"

namespace hollisk {

// A lamp that blinks: the image beside it, else the label, else all that stands below.
class ShinyCtrl : public Component {
 public:
  Ref<Object> m_Light;  // shines meanwhile; may be none

  void Play(double delay, double repeat);
  void Stop();
  FIELDS(m_Light)

 private:
  void SwitchAlpha();
  void show(bool);
  bool m_isLit = true;
};

}  // namespace hollisk
