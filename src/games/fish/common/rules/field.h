#pragma once

#include <cmath>

#include "engine/core/geometry.h"

namespace fishing {

using eng::Vec2;

// The playing field, in the world's units around its middle. Fish are in play within the bounds; a path ends where it
// leaves the big ones.
constexpr int GAME_WIDTH = 1280, GAME_HEIGHT = 690, BOUND_OFFSET = 300;
constexpr float BOUND_X_MAX = GAME_WIDTH / 2.f, BOUND_Y_MAX = GAME_HEIGHT / 2.f;
constexpr float BIG_BOUND_X_MAX = BOUND_X_MAX + BOUND_OFFSET, BIG_BOUND_Y_MAX = BOUND_Y_MAX + BOUND_OFFSET;

constexpr int MAX_PLAYERS = 4;  // seats 0 and 1 are at the lower edge, 2 and 3 at the upper one
constexpr bool IsSeat(int id) { return id >= 0 && id < MAX_PLAYERS; }

constexpr int MAX_FISH_CAST_HIT = 20;  // of one blast

inline bool IsInsideScreen(Vec2 p) { return std::abs(p.x) <= BOUND_X_MAX && std::abs(p.y) <= BOUND_Y_MAX; }
inline bool IsInsideBigBounds(Vec2 p) { return std::abs(p.x) <= BIG_BOUND_X_MAX && std::abs(p.y) <= BIG_BOUND_Y_MAX; }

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

}  // namespace fishing
