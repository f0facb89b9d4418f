#pragma once

#include <array>
#include <cstdint>

// Plain values. The world's y grows upwards, and a positive turn is counter-clockwise.
namespace eng {

struct Vec2 {
  float x = 0, y = 0;
  bool operator==(const Vec2&) const = default;
};
struct Vec3 {  // {x, y} leaves z at 0
  float x = 0, y = 0, z = 0;
  bool operator==(const Vec3&) const = default;
};
struct Quat {
  float x = 0, y = 0, z = 0, w = 1;
  bool operator==(const Quat&) const = default;
};
struct Color {
  float r = 1, g = 1, b = 1, a = 1;
  bool operator==(const Color&) const = default;
};
struct Rect {  // x, y: the lower left corner
  float x = 0, y = 0, w = 0, h = 0;
  bool contains(Vec2) const;
};
struct Mat4 {  // column by column
  std::array<float, 16> m{};
};

Vec2 operator+(Vec2, Vec2);
Vec2 operator-(Vec2, Vec2);
Vec2 operator*(Vec2, float);
Vec3 operator+(Vec3, Vec3);
Vec3 operator-(Vec3, Vec3);
Vec3 operator*(Vec3, float);
Vec3 operator*(Quat, Vec3);
Quat operator*(Quat, Quat);
inline Vec2 vec2(Vec3 v) { return {v.x, v.y}; }
inline Vec3 vec3(Vec2 v, float z = 0) { return {v.x, v.y, z}; }
float dot(Vec3, Vec3);
Vec3 cross(Vec3, Vec3);
float length(Vec3);
float distance(Vec3, Vec3);
Vec2 unit(Vec2);  // unit: shorter than 0.00001 gives zero
float lerp(float from, float to, float t);
Vec3 lerp(Vec3 from, Vec3 to, float t);  // t is held within 0 and 1
Quat turnBy(Vec3 degrees);
Vec3 anglesOf(Quat);
Quat slerp(Quat from, Quat to, float t);
inline constexpr float kDegrees = 57.29578f, kRadians = 0.017453292f;  // degrees in a radian, radians in a degree

}  // namespace eng
