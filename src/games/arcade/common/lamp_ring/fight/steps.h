#pragma once

#include "engine/engine.h"

// What the scripts of a fight are made of. A step follows its curve, in seconds, and ends at the last key.
namespace lamp_ring::steps {

inline constexpr float kFramesASecond = 60;  // of the turns that are given by the frame

Tween along(Object&, const Curve&, Callback<void(float)> show);
Tween shift(Object&, const Curve&, float distance);  // to the right, from where it stands
Tween scale(Object&, const Curve&, float baseSize = 0);
Tween fade(Object&, const Curve&);                      // its panel, else its picture
Tween turn(Object&, const Curve&, Vec3 degreesAFrame);  // the curve is its speed
Tween tint(Widget&, const Curve&, Color to);

void place(Object&, Vec3 at);  // shown, upright and opaque
void stopAll();

Wait allOf(std::vector<Tween>);
template <class... T>
Wait together(T... steps) {
  return allOf({steps...});
}

}  // namespace lamp_ring::steps
