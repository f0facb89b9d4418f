#pragma once

#include "engine/engine.h"

// A button of a bar. The bar takes what the finger did in its next frame; a click on a locked button is lost, and so is
// one on a deaf button, which has just taken another's place.
struct BarBtn {
  Ref<Button> button;  // none: this bar has no such button
  bool locked = false, deaf = false, clicked = false;

  void listen(Component& bar, Ref<Button>);  // to this one, too
  bool reacts() const { return !locked && !deaf; }
  bool take() { return std::exchange(clicked, false) && reacts(); }
  void show(bool shown) {
    if (button) button->object().setActive(shown);
  }
};

// What makes a bet button click by itself while it is held: after half a second, then every fifth of a second. Its
// release is no click then.
class BetHold {
 public:
  void listen(Component& bar, Ref<Button>);
  bool held() const { return m_held; }
  bool step(BarBtn&, bool atEnd);  // once a frame: whether it clicks now. At the end of its list a hold does not begin
  void forget() { m_held = m_repeats = false; }

 private:
  bool m_held = false, m_begun = false, m_repeats = false;
  float m_secs = 0;
};

// What tells a short press of Spin from a long one, which counts after a second, while the finger is still down.
class SpinPress {
 public:
  void listen(Component& bar, BarBtn& spin);
  bool step();  // once a frame: whether the press has become a long one
  void forget() { m_secs = -1; }

 private:
  float m_secs = -1;  // -1: not pressed
  bool m_released = false;
};
