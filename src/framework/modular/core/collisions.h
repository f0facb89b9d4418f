/*
 * Declares boxes by centre and full size, one kind with a rotation, and derives extents and
 * corners on each call, so that a changed field counts at once.
 */
#pragma once

#include "engine/engine.h"

namespace eng {
struct Camera;
}

// Boxes in the world's plane, and whether they overlap. Edges count as inside.
namespace plexaMobile {

struct BoundingBox {
  Vec2 center, size;

  Vec2 extents() const { return size * 0.5f; }
  Vec2 min() const { return center - extents(); }
  Vec2 max() const { return center + extents(); }
  // min must not exceed max on either axis. Swapped corners such as (4, 2) and (0, 0) give the
  // size (-4, -2), and then Contains is false for every point.
  void SetMinMax(Vec2 min, Vec2 max);
  std::array<Vec2, 4> corners() const;  // clockwise from the upper left one
  bool Contains(Vec2 point) const;
  bool Intersects(const BoundingBox&) const;
  bool operator==(const BoundingBox&) const = default;
};

struct OrientedBoundingBox {
  Vec2 center, size;
  Quat rotation{};

  Vec2 extents() const { return size * 0.5f; }
  std::array<Vec2, 4> corners() const;
  bool Contains(Vec2 point) const;
  bool Intersects(const OrientedBoundingBox&) const;
  bool Intersects(const BoundingBox&) const;
  // Compares the fields, not the area covered: a box turned by half a circle covers the same
  // ground but is not equal.
  bool operator==(const OrientedBoundingBox&) const = default;
};

struct Collisions {
  static bool AABBContainsPoint(const BoundingBox&, Vec2 point);
  static bool OBBContainsPoint(const OrientedBoundingBox&, Vec2 point);
  static bool AABBIntersectsAABB(const BoundingBox&, const BoundingBox&);
  static bool OBBIntersectsOBB(const OrientedBoundingBox&, const OrientedBoundingBox&);
  static bool OBBIntersectsAABB(const OrientedBoundingBox&, const BoundingBox&);
};

namespace Utils {
struct Viewer {  // from the screen's pixels
  static Vec3 ScreenToWorldPoint(Vec2 point, const Ref<Camera>& camera);
  static Vec2 ScreenToWorldPoint2D(Vec2 point, const Ref<Camera>& camera);
};
}  // namespace Utils

}  // namespace plexaMobile
