#pragma once

#include "engine/draw/widget.h"

namespace eng {

// Fills its rectangle with its colour, but for soft holes: the dark of the deep sea with lamps in it, a spotlight.
struct Veil : Widget {
  struct Hole {
    Vec2 at;           // in the world, as the radius
    float radius = 0;  // clear within half of it; 0: it is shut
    FIELDS(at, radius)
  };
  std::vector<Hole> holes;

  Veil() { color = {0, 0, 0, 0.85f}; }
  void draw(Canvas&) override;
  FIELDS_ON(Widget, holes)
};

}  // namespace eng
