#pragma once

#include "engine/engine.h"
#include "engine/ui/foreground.h"

// When news may lie over what the player does: between his rounds, while nothing asks or shows him something. Every
// notice that comes by itself asks here:
//
//   co_await news::calm();
//   const news::Turn turn;
//   show();
//   co_await news::stay(5, 2);
//   hide();
namespace news {

bool isUndisturbed();                          // the player, who may be reading another notice
bool isCalm();                                 // and no other notice is on show
Routine calm();                                // who plays without a pause has it for a moment after each round
Routine stay(double seconds, double atLeast);  // the latter if he plays on meanwhile

// A notice is on show: no other comes until it has gone, whoever sends it.
class Turn {
 public:
  Turn();
  ~Turn();
  Turn(const Turn&) = delete;
};

}  // namespace news

// On a place where news come: while a window, a menu or a box lies there they wait, whatever game has opened it.
class NewsPlace : public HoldsNews {
 public:
  bool needsRect() const override { return true; }

 protected:
  bool holds() const override;
};
