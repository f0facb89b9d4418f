#pragma once

#include "engine/engine.h"
#include "engine/ui/foreground.h"

// When news may lie over what the player does: between his rounds, while nothing asks or shows him something. Every
// notice that comes by itself asks here:
//
//   co_await news::calm();
//   show();
//   co_await news::stay(5, 2);
//   hide();
namespace news {

bool isCalm();
Routine calm();                                // who plays without a pause has it for a moment after each round
Routine stay(double seconds, double atLeast);  // the latter if he plays on meanwhile

}  // namespace news

// On a place where news come: while a window, a menu or a box lies there they wait, whatever game has opened it.
class NewsPlace : public HoldsNews {
 public:
  bool needsRect() const override { return true; }

 protected:
  bool holds() const override;
};
