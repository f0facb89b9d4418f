#pragma once

#include "engine/core/object.h"
#include "engine/draw/picture.h"

namespace eng {

struct Camera : Component {  // a scene without one gets one as high as its first Screen
  float height = 640, aspect = 0;
  int depth = 0;
  uint32_t layers = ~0u;
  Color clear{0, 0, 0, 0};
  Ref<Picture> target;  // aspect 0: the window's; clear with alpha 0: leaves what is there
  Vec3 toWorld(Vec2 pixels) const;
  Vec2 toPixels(Vec3 world) const;
  Vec2 toView(Vec3 world) const;
  Vec3 fromView(Vec2 zeroToOne) const;
  Ref<Picture> shot(int width,
                    int height);  // draws now, once, and keeps the pixels; `target` draws every frame into a picture
  static Ref<Camera> main();      // the first active one
  FIELDS(height, aspect, depth, layers, clear, target)
};

}  // namespace eng
