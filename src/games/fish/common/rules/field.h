#pragma once

#include <cmath>

#include "engine/core/fields.h"

namespace fish {

using eng::Vec2;

// The playing field, in the world's units around its middle.
struct SeaField {
  Vec2 half{640, 345};    // fish are in play within these bounds
  Vec2 beyond{300, 300};  // a path ends where it is so far outside
  FIELDS(half, beyond)

  bool IsInsideScreen(Vec2 p) const { return holds(p, half); }
  bool isInsideBigBounds(Vec2 p) const { return holds(p, half + beyond); }

 private:
  static bool holds(Vec2 p, Vec2 bound) { return std::abs(p.x) <= bound.x && std::abs(p.y) <= bound.y; }
};

constexpr int MAX_PLAYERS = 4;  // seats 0 and 1 are at the lower edge, 2 and 3 at the upper one
constexpr bool IsSeat(int id) { return id >= 0 && id < MAX_PLAYERS; }

constexpr size_t MAX_FISH_CAST_HIT = 20;  // of one blast, unless a game says otherwise

inline float Length(Vec2 v) { return std::sqrt(v.x * v.x + v.y * v.y); }
inline Vec2 RotateXY(Vec2 dir, float degrees) {  // counter-clockwise
  const float c = std::cos(degrees * eng::kRadians), s = std::sin(degrees * eng::kRadians);
  return {dir.x * c - dir.y * s, dir.x * s + dir.y * c};
}
// The turn at which an object's upper side points that way.
inline float UpAngle(Vec2 dir) { return std::atan2(dir.y, dir.x) * eng::kDegrees - 90; }

// Where a bomb goes off, each time.
constexpr Vec2 BombStation(int32_t locationIndex) {
  constexpr Vec2 LOCATIONS[] = {{0, 0}, {-300, 150}, {300, -150}, {-300, -150}, {300, 150}};
  return LOCATIONS[uint32_t(locationIndex) % 5];
}

}  // namespace fish
