#pragma once

#include "engine/engine.h"

// The pointer against the pins between the wheel's sectors. A fast wheel keeps it fluttering; a slow one bends it pin
// by pin, and it springs back.
class JP_ColliderHnd : public Component {
 public:
  bool isTrigger = false;  // the wheel is fast
  Event<> released;        // a pin has passed

  // Once a step. `push`: how far a pin has gone under the pointer, from 0 to 1; below 0 while none touches it.
  void follow(float push);
  void Clear();

 private:
  float angle() const;
  void swing(float to, float secs, Ease::Kind = Ease::OutQuad);
  bool m_touched = false;
};
