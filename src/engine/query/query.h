#pragma once

#include <optional>

#include "engine/core/fields.h"
#include "engine/core/object.h"

namespace eng {

struct Collider : Component {
  ENUM(Shape, uint8_t, Box, Circle, Polygon) Shape shape = Box;
  Vec2 offset, size;
  float radius = 0;
  std::vector<Vec2> points;  // convex
  FIELDS(shape, offset, size, radius, points)
};  // to be found; nothing is simulated
struct Hit {
  Ref<Collider> collider;
  Vec2 point;
  float distance = 0;
};
namespace query {  // sorted by distance (overlapping at the start: 0), then by creation; layers is a mask, 1 << 10
std::optional<Hit> ray(Vec2 from, Vec2 direction, float distance, uint32_t layers);
std::vector<Hit> rayAll(Vec2 from, Vec2 direction, float distance, uint32_t layers);
std::vector<Hit> circle(Vec2 from, float radius, Vec2 direction, float distance, uint32_t layers);
std::vector<Hit> box(Vec2 from, Vec2 size, float degrees, Vec2 direction, float distance, uint32_t layers);
}  // namespace query

}  // namespace eng
