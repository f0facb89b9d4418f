#include <algorithm>
#include <cmath>

#include "engine/core/state.h"

// Where objects are: local places, rectangles and the way into the world.
namespace eng {

namespace {

Quat back(Quat q) { return {-q.x, -q.y, -q.z, q.w}; }
bool turned(const Quat& q) { return q.x != 0 || q.y != 0 || q.z != 0; }
Vec3 times(Vec3 a, Vec3 b) { return {a.x * b.x, a.y * b.y, a.z * b.z}; }
float over(float a, float b) { return b == 0 ? 0 : a / b; }
Vec3 over(Vec3 a, Vec3 b) { return {over(a.x, b.x), over(a.y, b.y), over(a.z, b.z)}; }

float wholeTurn(float degrees) {
  if (degrees >= 0 && degrees < 360) return degrees;
  const float d = std::fmod(degrees, 360.0f);
  return d < 0 ? (d + 360 >= 360 ? 0 : d + 360) : d;
}

}  // namespace

Vec2 Object::anchorPlace() const {
  if (!m_rect || !m_parent || !m_parent->m_rect) return {};
  const Vec2 s = m_parent->size(), p = m_parent->m_pivot;
  return {s.x * (m_min.x + (m_max.x - m_min.x) * m_pivot.x - p.x),
          s.y * (m_min.y + (m_max.y - m_min.y) * m_pivot.y - p.y)};
}

Vec3 Object::pos() const {
  const Vec2 a = anchorPlace();
  return {m_pos.x + a.x, m_pos.y + a.y, m_pos.z};
}

void Object::setPos(Vec3 p) {
  const Vec2 a = anchorPlace();
  m_pos = {p.x - a.x, p.y - a.y, p.z};
}

void Object::setAnchored(Vec2 p) {
  m_rect = true;
  m_pos = {p.x, p.y, m_pos.z};
}

void Object::setAngles(Vec3 degrees) {
  m_angles = {wholeTurn(degrees.x), wholeTurn(degrees.y), wholeTurn(degrees.z)};
  m_turn = turnBy(m_angles);
}

void Object::setTurn(Quat q) {
  m_turn = q;
  const Vec3 a = anglesOf(q);
  m_angles = {wholeTurn(a.x), wholeTurn(a.y), wholeTurn(a.z)};
}

Quat Object::worldTurn() const { return m_parent ? m_parent->worldTurn() * m_turn : m_turn; }
void Object::setWorldTurn(Quat q) { setTurn(m_parent ? back(m_parent->worldTurn()) * q : q); }
Vec3 Object::worldScale() const { return m_parent ? times(m_parent->worldScale(), m_scale) : m_scale; }

Vec3 Object::worldAngles() const {
  if (!m_parent) return m_angles;
  const Vec3 a = anglesOf(worldTurn());
  return {wholeTurn(a.x), wholeTurn(a.y), wholeTurn(a.z)};
}

Vec3 Object::toWorld(Vec3 v) const {
  for (const Object* o = this; o; o = o->m_parent) {
    v = times(v, o->m_scale);
    if (turned(o->m_turn)) v = o->m_turn * v;
    v = v + o->pos();
  }
  return v;
}

Vec3 Object::toLocal(Vec3 v) const {
  if (m_parent) v = m_parent->toLocal(v);
  v = v - pos();
  if (turned(m_turn)) v = back(m_turn) * v;
  return over(v, m_scale);
}

Vec3 Object::worldPos() const { return m_parent ? m_parent->toWorld(pos()) : pos(); }
void Object::setWorldPos(Vec3 p) { setPos(m_parent ? m_parent->toLocal(p) : p); }

Vec2 Object::size() const {
  if (!m_rect) return {};
  if (m_min == m_max || !m_parent || !m_parent->m_rect) return m_grow;
  const Vec2 s = m_parent->size();
  return {s.x * (m_max.x - m_min.x) + m_grow.x, s.y * (m_max.y - m_min.y) + m_grow.y};
}

void Object::setSize(Vec2 s) {
  m_rect = true;
  m_grow = {};
  const Vec2 stretch = size();
  m_grow = s - stretch;
}

void Object::setGrow(Vec2 g) {
  m_rect = true;
  m_grow = g;
}

void Object::setPivot(Vec2 p) {
  m_rect = true;
  m_pivot = p;
}

void Object::setAnchors(Vec2 min, Vec2 max) {
  m_rect = true;
  m_min = min;
  m_max = max;
}

std::array<Vec3, 4> Object::corners() const {
  const Vec2 s = size();
  const float l = -m_pivot.x * s.x, b = -m_pivot.y * s.y;
  const Place p = world::placeOf(*this);
  return {p * Vec3{l, b}, p * Vec3{l, b + s.y}, p * Vec3{l + s.x, b + s.y}, p * Vec3{l + s.x, b}};
}

namespace world {

Place placeOf(const Object& o, const Place& parent) {
  const Vec3 s = o.scale();
  Place p{{s.x, 0, 0}, {0, s.y, 0}, {0, 0, s.z}, parent * o.pos()};
  if (const Quat q = o.turn(); turned(q)) p = {q * p.x, q * p.y, q * p.z, p.at};
  const auto into = [&](Vec3 v) { return parent * v - parent.at; };
  return {into(p.x), into(p.y), into(p.z), p.at};
}

Place placeOf(const Object& o) {
  const Ref<Object> parent = o.parent();
  return placeOf(o, parent ? placeOf(*parent) : Place{});
}

}  // namespace world

}  // namespace eng
