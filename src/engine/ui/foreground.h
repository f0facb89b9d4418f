#pragma once

#include "engine/core/object.h"
#include "engine/draw/widget.h"

namespace eng {

// On what wants the player's whole eye: a pay table, a large win, a warning. It shows while its object is active and
// the picture or the panel on it, if there is one, can be seen. What is only news waits:
//
//   while (Foreground::isShown()) co_await frame();
class Foreground : public Component {
 public:
  static bool isShown();  // any
  Foreground();
  ~Foreground() override;
};

// On a clock that runs for the player, a choice that he has, or an award that he waits for: while it shows, as a
// Foreground does, no news come between.
class HoldsNews : public Component {
 public:
  static bool isShown();  // any
  HoldsNews();
  ~HoldsNews() override;

 protected:
  virtual bool holds() const;  // it can be seen
};

// On a Screen that lies over every scene: it fades away, and takes no touches, while a Foreground shows.
class StepsBack : public Component {
 protected:
  void onUpdate() override;
};

}  // namespace eng
