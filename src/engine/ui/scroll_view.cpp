#include <algorithm>
#include <cmath>

#include "engine/core/clock.h"
#include "engine/core/registry.h"
#include "engine/ui/touch.h"

namespace eng {
namespace {

constexpr float kKeepsSpeed = 0.135f;  // the share that is left after a second
constexpr float kReturn = 12;          // how hard the ends pull back
constexpr float kSlowest = 8;          // units per second
constexpr float kWheelStep = 60;

// What a finger that pulls `by` past an end achieves: less and less, never the whole view.
float stretched(float by, float view) {
  if (view <= 0 || by == 0) return 0;
  return std::copysign((1 - 1 / (std::abs(by) * 0.55f / view + 1)) * view, by);
}

float pulledFor(float seen, float view) {  // the way back
  return view <= 0 ? 0 : std::copysign((1 / (1 - std::min(std::abs(seen) / view, 0.9f)) - 1) * view / 0.55f, seen);
}

bool isFlat(const Object& o) {  // as a window that grows from nothing: no place in it can be measured
  const Vec3 middle = o.toWorld({});
  return o.toWorld({1, 0, 0}) == middle || o.toWorld({0, 1, 0}) == middle;
}

}  // namespace

void ScrollView::onCreate() {
  if (content) m_lastPos = content->pos();
}

ScrollView::Room ScrollView::room() const {
  const Vec2 size = object().size(), pivot = object().pivot();
  const Vec2 low{-pivot.x * size.x, -pivot.y * size.y}, high = low + size;
  Vec2 from{1e9f, 1e9f}, to{-1e9f, -1e9f};
  for (const Vec3 corner : content->corners()) {
    const Vec3 c = object().toLocal(corner);
    from = {std::min(from.x, c.x), std::min(from.y, c.y)};
    to = {std::max(to.x, c.x), std::max(to.y, c.y)};
  }
  Room r;  // content that is smaller than the view rests at the upper left
  r.most.x = low.x - from.x;
  r.least.x = std::min(high.x - to.x, r.most.x);
  r.least.y = high.y - to.y;
  r.most.y = std::max(low.y - from.y, r.least.y);
  if (!horizontal) r.least.x = r.most.x = 0;
  if (!vertical) r.least.y = r.most.y = 0;
  return r;
}

Vec2 ScrollView::beyond() const {
  if (!bounded) return {};
  const Room r = room();
  return {-std::clamp(0.0f, r.least.x, r.most.x), -std::clamp(0.0f, r.least.y, r.most.y)};
}

void ScrollView::moveBy(Vec2 by) {
  if (by != Vec2{}) content->setWorldPos(object().toWorld(object().toLocal(content->worldPos()) + vec3(by)));
}

void ScrollView::measure() {
  const Room r = room();
  const Vec2 way = r.most - r.least;
  if (way.x > 0.01f) place.x = std::clamp(r.most.x / way.x, 0.0f, 1.0f);
  if (way.y > 0.01f) place.y = std::clamp(r.most.y / way.y, 0.0f, 1.0f);
  m_lastPlace = place;
  m_lastPos = content->pos();
  m_lastSize = content->size();
}

void ScrollView::apply() {
  const Room r = room();
  const Vec2 asked = place;
  moveBy({r.most.x - place.x * (r.most.x - r.least.x), r.most.y - place.y * (r.most.y - r.least.y)});
  measure();
  m_lastPlace = place = asked;  // also where there is nothing to scroll yet
  m_pulled = {};
  stop();
}

void ScrollView::report() {
  const Ref<ScrollView> self = this;
  changed(place);
  if (!self || !bar) return;
  m_lastBar = bar->value = vertical ? place.y : place.x;
  bar->changed(bar->value);
}

void ScrollView::stop() {
  m_speed = {};
  m_byPlayer = false;
}

bool ScrollView::caresForDrag(Vec2 way) const {
  return (horizontal && std::abs(way.x) >= std::abs(way.y)) || (vertical && std::abs(way.y) >= std::abs(way.x));
}

void ScrollView::onDragBegin(const Pointer& p) {
  m_dragged = m_byPlayer = true;
  m_speed = {};
  if (content) {
    const Vec2 past = beyond(), view = object().size();
    m_pulled = {pulledFor(past.x, view.x), pulledFor(past.y, view.y)};
  }
  m_grip = toOwn(p.pos - p.delta);
  Touch::onDragBegin(p);
}

// The content follows the finger exactly within its ends and ever less past them.
void ScrollView::onDrag(const Pointer& p) {
  if (m_dragged && content) {
    const Vec2 to = toOwn(p.pos), finger = to - m_grip, view = object().size();
    m_grip = to;
    const Vec2 before = beyond();
    Vec2 by{horizontal ? finger.x : 0, vertical ? finger.y : 0};
    moveBy(m_pulled - before + by);  // as if nothing held it back
    m_pulled = beyond();
    moveBy(Vec2{stretched(m_pulled.x, view.x), stretched(m_pulled.y, view.y)} - m_pulled);
    const float dt = std::max(Clock::realDt(), 0.001f), share = std::min(dt * 10, 1.0f);
    m_speed = m_speed * (1 - share) + by * (share / dt);
    measure();
    const Ref<ScrollView> self = this;
    report();
    if (!self) return;
  }
  Touch::onDrag(p);
}

void ScrollView::onDragEnd(const Pointer& p) {
  m_dragged = false;
  Touch::onDragEnd(p);
}

void ScrollView::onWheel(Vec2 steps) {
  if (!content) return;
  stop();
  if (!vertical) steps = {steps.x - steps.y, 0};
  const Room r = room();
  moveBy(
      {std::clamp(-steps.x * kWheelStep, r.least.x, r.most.x), std::clamp(-steps.y * kWheelStep, r.least.y, r.most.y)});
  measure();
  report();
}

void ScrollView::refresh() {
  if (!content || !enabled() || isFlat(object())) return;
  const Vec2 size = content->size();
  const bool led = bar && m_begun && bar->value != m_lastBar;
  if (led) (vertical ? place.y : place.x) = bar->value;
  if (place != m_lastPlace || (!m_begun && bounded && (content->pos() == m_lastPos || m_lastPos == Vec3{}))) {
    apply();
    if (led && bar->held()) changed(place);
  } else if (m_begun && size != m_lastSize) {  // what grows stays at its end
    moveBy(beyond() * -1);
    if (place.y == 1 && bounded) moveBy({0, room().least.y});
    measure();
  } else if (m_dragged) {
    m_speed = m_speed * std::exp(-10 * Clock::realDt());  // a finger that rests before it lifts throws nothing
  } else {
    glide(Clock::realDt());
  }
  m_begun = true;
  if (bar) m_lastBar = bar->value = vertical ? place.y : place.x;
}

void ScrollView::glide(float dt) {
  const Vec2 past = beyond();
  m_speed = m_speed * std::pow(kKeepsSpeed, dt);
  if (past.x != 0) m_speed.x *= std::exp(-2 * kReturn * dt);
  if (past.y != 0) m_speed.y *= std::exp(-2 * kReturn * dt);
  if (length(vec3(m_speed)) > kSlowest || length(vec3(past)) > 0.1f) {
    moveBy(m_speed * dt - past * (1 - std::exp(-kReturn * dt)));
    measure();
    if (m_byPlayer) report();
    return;
  }
  stop();
  if (past != Vec2{}) moveBy(past * -1);
  if (content->pos() != m_lastPos) measure();  // moved by this or by code
}

}  // namespace eng

REGISTER_COMPONENT(eng::ScrollView)
