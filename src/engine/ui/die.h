#pragma once

#include "engine/draw/widget.h"

namespace eng {

// A cube around its object's place, turned as the object is, with a picture on each side and the light from above. Its
// sides are numbered as a die's: 1 looks up (y), 2 to the front (-z), 3 to the right (x), and opposite ones add up
// to 7. It is at its best before a camera with a field of view, in a Panel that orders by distance.
struct Die : Widget {
  std::vector<Ref<Picture>> faces;             // square and seen from the front, of 1 to 6 pips
  std::array<int, 6> shows{1, 2, 3, 4, 5, 6};  // the face on each side
  float edge = 100;
  Color core{0.8f, 0.78f, 0.74f, 1};  // what shows between faces with round corners

  int sideOnTop() const;  // the one that looks most along the world's y
  int faceOnTop() const { return shows[size_t(sideOnTop() - 1)]; }
  void renumber(int side,
                int face);  // so that this side shows that face and it is still a true die; 1 to 6, or nothing
  static Vec3 restingOn(int sideOnTop, float degreesAboutY = 0);  // the object's angles

  void draw(Canvas&) override;
  FIELDS_ON(Widget, faces, shows, edge, core)
};

}  // namespace eng
