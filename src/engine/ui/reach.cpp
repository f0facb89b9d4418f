#include <algorithm>

#include "engine/core/world.h"
#include "engine/draw/camera.h"
#include "engine/ui/input_source.h"

namespace eng::input {

Vec3 middleOf(const Object& o) {
  if (!o.hasRect()) return o.worldPos();
  const auto c = o.corners();
  return (c[0] + c[2]) * 0.5f;
}

Ref<Camera> cameraOf(const Object& o) {
  Camera::main();  // there is always one
  const Vec3 place = middleOf(o);
  const auto cameras = Camera::all();
  for (size_t i = cameras.size(); i-- > 0;) {
    const Camera& c = *cameras[i];
    const Vec2 v = c.toView(place);
    if (!c.target && (c.layers >> o.layer & 1) && v.x >= 0 && v.x <= 1 && v.y >= 0 && v.y <= 1) return cameras[i];
  }
  return {};
}

bool tap(const Object& o) {
  constexpr int kFinger = -1;  // none of the player's
  const Ref<Camera> camera = cameraOf(o);
  if (!camera) return false;
  const Vec2 place = camera->toPixels(middleOf(o));
  if (const Ref<Touch> hit = touchAt(place); !hit || &hit->object() != &o) return false;
  push(kFinger, place, true);
  push(kFinger, place, false);
  return true;
}

bool tapClose() {
  const auto components = world::components();
  return std::any_of(components.rbegin(), components.rend(), [](Component* c) {
    return c->object().name == "Close" && dynamic_cast<Button*>(c) && tap(c->object());
  });
}

}  // namespace eng::input
