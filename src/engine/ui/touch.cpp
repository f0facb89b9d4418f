/*
 * Turns touches into what buttons, toggles and sliders show and tell. The event methods change
 * `on` or `value` and call the handlers. refresh, run before each frame is drawn, carries that
 * state over to the image, the mark and the handle, so a value that code sets shows up as well but
 * calls no `changed`. In refresh, Toggle and Slider let Button do its part first.
 */
#include "engine/ui/touch.h"

#include <algorithm>
#include <cmath>

#include "engine/core/clock.h"
#include "engine/core/registry.h"
#include "engine/draw/camera.h"
#include "engine/ui/fingers.h"

namespace eng {

bool Touch::takesTouches() const {
  if (!open()) return false;
  for (const Component* c : object().componentsAbove())
    if (const auto* p = dynamic_cast<const Panel*>(c); p && p->enabled() && !p->touchable) return false;
  return true;
}

Vec2 Touch::toOwn(Vec2 pixels) const {
  const Ref<Camera> camera = m_camera ? m_camera : Camera::main();
  return camera->toObject(pixels, object());
}

bool Button::held() const {
  const Fingers& f = Fingers::it();
  return f.button.get() == &object() && f.isOver(object());
}

void Button::onClick() {
  if (interactable) Touch::onClick();
}

// A look with a picture of its own needs no tint to be told apart: the one that every button begins with is left out.
Look Button::look() const {
  static const Button plain;
  const auto own = [](const Look& l, const Look& first) {
    return l.picture && l.color == first.color ? Look{l.picture, {}} : l;
  };
  if (!interactable) return own(disabled, plain.disabled);
  if (held()) return own(pressed, plain.pressed);
  return !Fingers::it().button && Fingers::it().isOver(object()) ? hover : normal;
}

void Button::refresh() {
  if (!image) image = object().get<Image>();
  if (!image) return;
  const Look now = look();
  if (now.picture != m_last.picture || now.color != m_last.color) {
    m_last = now;
    // More than one frame since the last refresh means that the button was away in between, so its
    // look is set without a fade.
    put(now, Clock::frame() - m_frame > 1 ? 0 : fade);
  }
  m_frame = Clock::frame();
  if (m_left <= 0) return;
  m_left -= Clock::realDt();
  // m_secs is above 0 here, as put sets both together. With 0.1 s to fade and 0.08 s left, t is
  // 0.2.
  const float t = m_left <= 0 ? 1 : 1 - m_left / m_secs;
  const Color to = m_to;
  image->tint = {lerp(m_from.r, to.r, t), lerp(m_from.g, to.g, t), lerp(m_from.b, to.b, t), lerp(m_from.a, to.a, t)};
}

void Button::show(const Look& look) {
  if (!image) image = object().get<Image>();
  if (image) put(look, 0);
}

void Button::put(const Look& look, float secs) {
  if (look.picture != m_shown || (m_shown && image->picture != m_shown)) {
    // The image's own picture is kept only while the image shows none of ours; otherwise the
    // look's picture would be taken for it and the own one lost.
    if (!m_shown || image->picture != m_shown) m_own = image->picture;
    image->picture = look.picture ? look.picture : m_own;
    m_shown = look.picture;
  }
  // Starting from the present tint lets a change in the middle of a fade go on without a jump.
  m_from = image->tint;
  m_to = look.color;
  m_left = m_secs = m_from == m_to ? 0 : secs;
  if (m_left <= 0) image->tint = m_to;
}

void Toggle::onClick() {
  if (!interactable) return;
  // A handler of `changed` may destroy this toggle; then `self` is empty and no member may be
  // touched.
  const Ref<Toggle> self = this;
  on = !on;
  changed(on);
  if (self) Button::onClick();
}

void Toggle::refresh() {
  Button::refresh();
  if (mark && mark->activeSelf() != on) mark->setActive(on);
}

namespace {

struct Track {  // what a slider's handle moves along
  bool upright;
  float from, length, handle;
};
Track trackOf(const Slider& s) {
  const Vec2 size = s.object().size(), pivot = s.object().pivot();
  const bool upright = size.y > size.x;
  const Vec2 handle = s.handle && s.handle->hasRect() ? s.handle->size() : Vec2{};
  const float own = upright ? handle.y : handle.x, whole = upright ? size.y : size.x;
  // A width of 220 with the pivot in the middle and a handle of 20 give from = 10 - 110 = -100 and
  // length = 200, so a value of 0.25 lies at -50.
  return {upright, own / 2 - (upright ? pivot.y : pivot.x) * whole, std::max(whole - own, 0.0f), own};
}

}  // namespace

// Taken by its handle, that stays under the finger; touched elsewhere, the handle jumps there.
void Slider::onDown(const Pointer& p) {
  const Ref<Slider> self = this;
  Button::onDown(p);
  if (!self || !interactable) return;
  const Track t = trackOf(*this);
  const Vec2 at = toOwn(p.pos - p.delta);
  const float off = (t.upright ? at.y : at.x) - t.from - value * t.length;
  m_grip = std::abs(off) <= t.handle / 2 ? off : 0;
  moveTo(p.pos);
}

void Slider::onDrag(const Pointer& p) {
  const Ref<Slider> self = this;
  Button::onDrag(p);
  if (self && interactable) moveTo(p.pos);
}

void Slider::moveTo(Vec2 pixels) {
  const Track t = trackOf(*this);
  const Vec2 at = toOwn(pixels);
  const float now = t.length > 0 ? std::clamp(((t.upright ? at.y : at.x) - m_grip - t.from) / t.length, 0.0f, 1.0f) : 0;
  // A finger that moves across the track or past its end changes nothing, and no handler is
  // called.
  if (now == value) return;
  value = now;
  changed(value);
}

void Slider::refresh() {
  Button::refresh();
  if (!handle) return;
  const Track t = trackOf(*this);
  const float at = t.from + std::clamp(value, 0.0f, 1.0f) * t.length;
  Vec3 place = object().toLocal(handle->worldPos());
  // Setting a position places the pivot, while the track is meant for the handle's middle: a pivot
  // of 0 shifts it back by half a handle.
  const Vec2 pivot = handle->hasRect() ? handle->pivot() - Vec2{0.5f, 0.5f} : Vec2{};
  float& along = t.upright ? place.y : place.x;
  const float to = at + (t.upright ? pivot.y : pivot.x) * t.handle;
  if (std::abs(along - to) < 0.001f) return;
  along = to;
  handle->setWorldPos(object().toWorld(place));
}

}  // namespace eng

REGISTER_COMPONENT(eng::Touch)
REGISTER_COMPONENT(eng::Button)
REGISTER_COMPONENT(eng::Toggle)
REGISTER_COMPONENT(eng::Slider)
