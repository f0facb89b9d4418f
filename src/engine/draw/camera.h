#pragma once

#include "engine/core/object.h"
#include "engine/draw/picture.h"

namespace eng {

// Looks at the scene from where its object stands and as that is turned: along z, with y upwards. A scene without one
// gets one as high as its first Screen.
struct Camera : Component {
  float height = 640;       // of the view, in the world's units
  float fieldOfView = 0;    // degrees from bottom to top: what is far is small. 0: all has its own size
  float aspect = 0;         // width over height; 0: the window's. Another one than the window's is stretched to fill it
  int depth = 0;            // cameras with a higher one draw later, over the others
  uint32_t layers = ~0u;    // a bit for each layer that it shows
  Color clear{0, 0, 0, 0};  // painted first; with alpha 0 it leaves what is there
  Ref<Picture> target;      // draws every frame into this picture instead of the window

  float ratio() const;                              // the aspect that counts now
  Vec3 toWorld(Vec2 pixels) const;                  // with a field of view: as far ahead as the view is `height` high
  Vec2 toObject(Vec2 pixels, const Object&) const;  // where that pixel lies on the object's plane, in its units
  Vec2 toPixels(Vec3 world) const;                  // from the lower left corner of the screen
  Vec2 toView(Vec3 world) const;                    // 0 to 1
  Vec3 fromView(Vec2 zeroToOne) const;
  Ref<Picture> shot(int width, int height);  // what it sees now, upon black
  static Ref<Camera> main();                 // the first active one
  static std::vector<Ref<Camera>> all();     // active ones, the first to draw first
  FIELDS(height, fieldOfView, aspect, depth, layers, clear, target)

  Camera();
  ~Camera() override;
};

}  // namespace eng
