/*
 * Tests boxes against points and against each other, by plain comparison where the sides follow
 * the axes and by projected corners where a box is turned. The boxes' own methods lead to the
 * static tests in Collisions, and those that involve a turned box work on the four corners or turn
 * the point back. Screen points are converted through a camera at the end.
 */
#include "framework/modular/core/collisions.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/camera.h"

namespace plexaMobile {
namespace {

using BoxCorners = std::array<Vec2, 4>;

// Projects both boxes on the axis and compares the two ranges. The comparison is strict, so
// touching is not apart: 0 to 4 against 4 to 6 still meets.
bool apartAlong(const BoxCorners& a, const BoxCorners& b, Vec2 axis) {
  const auto shadow = [axis](const BoxCorners& box) {
    const auto along = [&](size_t i) { return box[i].x * axis.x + box[i].y * axis.y; };
    return std::minmax({along(0), along(1), along(2), along(3)});
  };
  const auto [aMin, aMax] = shadow(a);
  const auto [bMin, bMax] = shadow(b);
  return aMax < bMin || bMax < aMin;
}

// Two boxes overlap unless their shadows on one of their edges lie apart.
bool boxesOverlap(const BoxCorners& a, const BoxCorners& b) {
  // Corners 1 and 3 are the neighbours of corner 0, which gives both edge directions of each box.
  // As the edges of a rectangle are at right angles, these are also the directions across its
  // sides, so four axes are enough.
  return std::ranges::none_of(std::array{a[1] - a[0], a[3] - a[0], b[1] - b[0], b[3] - b[0]},
                              [&](Vec2 edge) { return apartAlong(a, b, unit(edge)); });
}

}  // namespace

// The size is set first because extents() reads it: from (0, 0) and (4, 2) come the size (4, 2)
// and the centre (2, 1).
void BoundingBox::SetMinMax(Vec2 min, Vec2 max) {
  size = max - min;
  center = min + extents();
}

BoxCorners BoundingBox::corners() const { return {Vec2{min().x, max().y}, max(), Vec2{max().x, min().y}, min()}; }
bool BoundingBox::Contains(Vec2 point) const { return Collisions::AABBContainsPoint(*this, point); }
bool BoundingBox::Intersects(const BoundingBox& other) const { return Collisions::AABBIntersectsAABB(*this, other); }

BoxCorners OrientedBoundingBox::corners() const {
  BoxCorners all = BoundingBox{{}, size}.corners();
  // The corners are laid out around the origin, so that the rotation turns them about the box's
  // own centre.
  for (Vec2& corner : all) corner = center + vec2(rotation * vec3(corner));
  return all;
}
bool OrientedBoundingBox::Contains(Vec2 point) const { return Collisions::OBBContainsPoint(*this, point); }
bool OrientedBoundingBox::Intersects(const OrientedBoundingBox& other) const {
  return Collisions::OBBIntersectsOBB(*this, other);
}
bool OrientedBoundingBox::Intersects(const BoundingBox& other) const {
  return Collisions::OBBIntersectsAABB(*this, other);
}

bool Collisions::AABBContainsPoint(const BoundingBox& box, Vec2 point) {
  const Vec2 min = box.min(), max = box.max();
  return min.x <= point.x && point.x <= max.x && min.y <= point.y && point.y <= max.y;
}

bool Collisions::OBBContainsPoint(const OrientedBoundingBox& box, Vec2 point) {
  // Negating x, y and z reverses a unit quaternion. The point is turned back into the box's frame,
  // where the plain test applies.
  const Quat back{-box.rotation.x, -box.rotation.y, -box.rotation.z, box.rotation.w};
  return AABBContainsPoint({{}, box.size}, vec2(back * vec3(point - box.center)));
}

bool Collisions::AABBIntersectsAABB(const BoundingBox& a, const BoundingBox& b) {
  return !(a.min().x > b.max().x || b.min().x > a.max().x || a.min().y > b.max().y || b.min().y > a.max().y);
}

bool Collisions::OBBIntersectsOBB(const OrientedBoundingBox& a, const OrientedBoundingBox& b) {
  return boxesOverlap(a.corners(), b.corners());
}

bool Collisions::OBBIntersectsAABB(const OrientedBoundingBox& a, const BoundingBox& b) {
  return boxesOverlap(a.corners(), b.corners());
}

Vec3 Utils::Viewer::ScreenToWorldPoint(Vec2 point, const Ref<Camera>& camera) {
  if (!camera) throwNull("camera");
  return camera->toWorld(point);
}

Vec2 Utils::Viewer::ScreenToWorldPoint2D(Vec2 point, const Ref<Camera>& camera) {
  return vec2(ScreenToWorldPoint(point, camera));
}

}  // namespace plexaMobile
