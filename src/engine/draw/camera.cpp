#include "engine/draw/camera.h"

#include <algorithm>
#include <cmath>

#include "engine/core/registry.h"
#include "engine/draw/loose.h"
#include "engine/draw/painter.h"
#include "engine/service/device.h"

namespace eng {

namespace {

std::vector<Camera*>& cameras() {  // in the order in which they were made
  static auto* all = new std::vector<Camera*>;
  return *all;
}
bool sees(const Camera* c) { return !c->life()->over && c->enabled() && c->object().active(); }
float fullSizeAt(const Camera& c) {  // the distance at which the view is as high as the camera says
  return c.fieldOfView > 0 ? c.height / 2 / std::tan(std::min(c.fieldOfView, 170.f) / 2 * kRadians) : 0;
}
Ref<Camera>& ownCamera() {  // of a scene that has none
  static Ref<Camera> c;
  return c;
}

}  // namespace

Camera::Camera() { cameras().push_back(this); }
Camera::~Camera() { std::erase(cameras(), this); }

std::vector<Ref<Camera>> Camera::all() {
  std::vector<Ref<Camera>> active;
  for (Camera* c : cameras())
    if (sees(c) && ownCamera().get() != c) active.push_back(c);
  if (active.empty() && ownCamera()) active.push_back(ownCamera());
  std::stable_sort(active.begin(), active.end(), [](const auto& a, const auto& b) { return a->depth < b->depth; });
  return active;
}

Ref<Camera> Camera::main() {
  Ref<Camera>& own = ownCamera();
  for (Camera* c : cameras()) {
    if (!sees(c) || own.get() == c) continue;
    if (own) {
      own->setEnabled(false);  // or it would count as one of the scene's for the rest of this frame
      own->object().destroy();
    }
    own = nullptr;
    return c;
  }
  if (!own) {
    own = world::make("Main Camera").add<Camera>();
    if (const Ref<Screen> first = Screen::first()) own->height = first->height;
  }
  return own;
}

float Camera::ratio() const {
  if (aspect > 0) return aspect;
  const Vec2 size = target ? target->size : device().screen;
  return size.y > 0 ? size.x / size.y : 1;
}

View View::of(const Camera& c, int width, int height) {
  const Quat turn = c.object().worldTurn();
  const Vec3 eye = c.object().worldPos();
  const float high = std::max(c.height, 0.0001f);
  View v;
  v.width = width;
  v.height = height;
  v.right = turn * Vec3{1, 0, 0};
  v.up = turn * Vec3{0, 1, 0};
  v.ahead = turn * Vec3{0, 0, 1};
  v.x = v.right * (float(width) / (high * c.ratio()));
  v.y = v.up * (-float(height) / high);
  if (const float full = fullSizeAt(c); full > 0) {
    v.w = v.ahead * (1 / full);
    v.w0 = -dot(v.w, eye);
    v.x = v.x + v.w * (float(width) / 2);
    v.y = v.y + v.w * (float(height) / 2);
    v.x0 = -dot(v.x, eye);
    v.y0 = -dot(v.y, eye);
  } else {
    v.x0 = float(width) / 2 - dot(v.x, eye);
    v.y0 = float(height) / 2 - dot(v.y, eye);
  }
  return v;
}

Place View::facing(const Place& p, const Object& o) const {
  const Vec3 own = o.scale();  // a mirrored one stays so
  return {right * std::copysign(length(p.x), own.x), up * std::copysign(length(p.y), own.y), ahead * length(p.z), p.at};
}

Vec2 Camera::toView(Vec3 world) const {
  const Vec2 p = View::of(*this, 1, 1).pixel(world);
  return {p.x, 1 - p.y};
}
Vec3 Camera::fromView(Vec2 v) const {
  const Vec3 own{(v.x - 0.5f) * height * ratio(), (v.y - 0.5f) * height, fullSizeAt(*this)};
  return object().worldPos() + object().worldTurn() * own;
}
Vec2 Camera::toPixels(Vec3 world) const {
  const Vec2 v = toView(world), s = device().screen;
  return {v.x * s.x, v.y * s.y};
}
Vec3 Camera::toWorld(Vec2 pixels) const {
  const Vec2 s = device().screen;
  return fromView({pixels.x / std::max(s.x, 1.f), pixels.y / std::max(s.y, 1.f)});
}

Vec2 Camera::toObject(Vec2 pixels, const Object& o) const {
  const Vec3 on = toWorld(pixels);
  const Vec3 way = fieldOfView > 0 ? on - object().worldPos() : object().worldTurn() * Vec3{0, 0, 1};
  const Place place = world::placeOf(o);
  const Vec3 across = cross(place.x, place.y);
  const float towards = dot(across, way);
  return vec2(o.toLocal(towards == 0 ? on : on + way * (dot(across, place.at - on) / towards)));
}

void drawView(const Camera& c, int width, int height) {
  Painter painter(Renderer::get(), View::of(c, width, height));
  if (c.clear.a > 0) painter.fill(c.clear);
  painter.scene(c.layers);
  Renderer::get().flush();
}

Ref<Picture> Camera::shot(int width, int height) {
  Ref<Picture> picture = Picture::make("shot", width, height);
  Stage::get().refresh();
  Renderer& out = Renderer::get();
  out.begin(picture->pixels->asTarget());
  out.clear({0, 0, 0, 255});
  drawView(*this, width, height);
  out.end();
  return picture;
}

}  // namespace eng

REGISTER_COMPONENT(eng::Camera)
