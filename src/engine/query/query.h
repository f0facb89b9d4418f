#pragma once

#include <optional>

#include "engine/core/fields.h"
#include "engine/core/object.h"

namespace eng {

// An area that queries find, as the body of a fish. It moves, turns and grows with its object; nothing is simulated.
struct Collider : Component {
  ENUM(Shape, uint8_t, Box, Circle, Polygon)
  Shape shape = Box;
  Vec2 offset, size;         // size: a box's
  float radius = 0;          // a circle's
  std::vector<Vec2> points;  // a convex polygon's
  // Another one begins or ceases to overlap it, as seen at each fixed step; one that is destroyed leaves without a
  // word.
  Event<Ref<Collider>> entered, left;
  uint32_t meets = ~0u;  // a bit for each layer whose colliders count for that

  Collider();
  ~Collider() override;
  FIELDS(shape, offset, size, radius, points, entered, left, meets)

 protected:
  void onDisable() override { m_overlapping.clear(); }

 private:
  friend struct Contacts;
  std::vector<Ref<Collider>> m_overlapping;
};

struct Hit {
  Ref<Collider> collider;
  Vec2 point;          // where they meet, in the world
  float distance = 0;  // along the way; 0 for what overlaps at its start
};

// What lies on a way, as everything stands at this moment: by distance, then in the order in which the colliders were
// made. `layers` has a bit for each layer of objects that counts: 1 << 10. A direction may have any length.
namespace query {
std::optional<Hit> ray(Vec2 from, Vec2 direction, float distance, uint32_t layers);
std::vector<Hit> rayAll(Vec2 from, Vec2 direction, float distance, uint32_t layers);
std::vector<Hit> circle(Vec2 from, float radius, Vec2 direction, float distance, uint32_t layers);
std::vector<Hit> box(Vec2 from, Vec2 size, float degrees, Vec2 direction, float distance, uint32_t layers);
}  // namespace query

}  // namespace eng
