#pragma once

#include "engine/draw/camera.h"

// Who lies above whom, for touches: they go the way back that drawing came.
namespace eng::order {

struct Shown {
  Ref<Object> object;
  Ref<Camera> camera;  // that shows it
};
// Those of the objects that a player can hit at that place of the screen, the uppermost first: active, in a camera's
// view, their rectangle under the pixel and not clipped away there. Objects need no widget of their own.
std::vector<Shown> at(Vec2 pixels, const std::vector<Object*>& objects);

}  // namespace eng::order
