#include "engine/core/geometry.h"

#include <algorithm>
#include <cmath>

namespace eng {

bool Rect::contains(Vec2 p) const { return p.x >= x && p.x < x + w && p.y >= y && p.y < y + h; }

Vec2 operator+(Vec2 a, Vec2 b) { return {a.x + b.x, a.y + b.y}; }
Vec2 operator-(Vec2 a, Vec2 b) { return {a.x - b.x, a.y - b.y}; }
Vec2 operator*(Vec2 a, float f) { return {a.x * f, a.y * f}; }
Vec3 operator+(Vec3 a, Vec3 b) { return {a.x + b.x, a.y + b.y, a.z + b.z}; }
Vec3 operator-(Vec3 a, Vec3 b) { return {a.x - b.x, a.y - b.y, a.z - b.z}; }
Vec3 operator*(Vec3 a, float f) { return {a.x * f, a.y * f, a.z * f}; }

Vec3 operator*(Quat q, Vec3 v) {
  // v + 2w(u x v) + 2(u x (u x v)), u being the axis part
  const Vec3 t = Vec3{q.y * v.z - q.z * v.y, q.z * v.x - q.x * v.z, q.x * v.y - q.y * v.x} * 2;
  return v + t * q.w + Vec3{q.y * t.z - q.z * t.y, q.z * t.x - q.x * t.z, q.x * t.y - q.y * t.x};
}

Quat operator*(Quat a, Quat b) {
  return {a.w * b.x + a.x * b.w + a.y * b.z - a.z * b.y, a.w * b.y + a.y * b.w + a.z * b.x - a.x * b.z,
          a.w * b.z + a.z * b.w + a.x * b.y - a.y * b.x, a.w * b.w - a.x * b.x - a.y * b.y - a.z * b.z};
}

float dot(Vec3 a, Vec3 b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
Vec3 cross(Vec3 a, Vec3 b) { return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x}; }
float length(Vec3 v) { return std::sqrt(v.x * v.x + v.y * v.y + v.z * v.z); }
float distance(Vec3 a, Vec3 b) { return length(a - b); }

Vec2 unit(Vec2 v) {
  const float size = std::sqrt(v.x * v.x + v.y * v.y);
  return size < 0.00001f ? Vec2{} : Vec2{v.x / size, v.y / size};
}

float lerp(float from, float to, float t) { return from + (to - from) * std::clamp(t, 0.f, 1.f); }
Vec3 lerp(Vec3 from, Vec3 to, float t) { return from + (to - from) * std::clamp(t, 0.f, 1.f); }

Quat turnBy(Vec3 degrees) {
  const auto about = [](float angle, float x, float y, float z) {
    const float half = angle * kRadians * 0.5f, s = std::sin(half);
    return Quat{x * s, y * s, z * s, std::cos(half)};
  };
  return about(degrees.y, 0, 1, 0) * about(degrees.x, 1, 0, 0) * about(degrees.z, 0, 0, 1);
}

Vec3 anglesOf(Quat q) {
  const auto positive = [](float radians) {
    const float degrees = radians * kDegrees;
    if (std::abs(degrees) < 0.00001f) return 0.f;  // a hair below zero must not read as 360
    return degrees < 0 ? degrees + 360 : degrees;
  };
  const float sinX = 2 * (q.x * q.w - q.y * q.z);
  if (std::abs(sinX) > 0.999999f)  // straight up or down: y and z turn about the same line, so y takes it all
    return {positive(std::copysign(1.5707964f, sinX)),
            positive(std::atan2(2 * (q.y * q.w - q.x * q.z), 1 - 2 * (q.y * q.y + q.z * q.z))), 0};
  return {positive(std::asin(sinX)), positive(std::atan2(2 * (q.x * q.z + q.y * q.w), 1 - 2 * (q.x * q.x + q.y * q.y))),
          positive(std::atan2(2 * (q.x * q.y + q.z * q.w), 1 - 2 * (q.x * q.x + q.z * q.z)))};
}

Quat slerp(Quat from, Quat to, float t) {
  t = std::clamp(t, 0.f, 1.f);
  float cosine = from.x * to.x + from.y * to.y + from.z * to.z + from.w * to.w;
  if (cosine < 0) {  // the other sign is the same turn by the shorter way
    to = {-to.x, -to.y, -to.z, -to.w};
    cosine = -cosine;
  }
  float a = 1 - t, b = t;
  if (cosine < 0.9995f) {
    const float angle = std::acos(cosine), s = std::sin(angle);
    a = std::sin(a * angle) / s;
    b = std::sin(b * angle) / s;
  }
  const Quat q{from.x * a + to.x * b, from.y * a + to.y * b, from.z * a + to.z * b, from.w * a + to.w * b};
  const float size = std::sqrt(q.x * q.x + q.y * q.y + q.z * q.z + q.w * q.w);
  return {q.x / size, q.y / size, q.z / size, q.w / size};
}

}  // namespace eng
