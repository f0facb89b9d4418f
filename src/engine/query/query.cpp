#include "engine/query/query.h"

#include <box2d/b2_distance.h>

#include <algorithm>
#include <cmath>

#include "engine/core/registry.h"
#include "engine/core/world.h"

namespace eng {
namespace {

struct Outline {  // in the world: a polygon, or a point with a radius
  std::vector<b2Vec2> points;
  float radius = 0;

  b2DistanceProxy proxy() const {
    b2DistanceProxy p;
    p.Set(points.data(), int(points.size()), radius);
    return p;
  }
};

Outline outlineOf(const Collider& c) {
  const Place place = world::placeOf(c.object());
  Outline o;
  const auto add = [&](Vec2 at) {
    const Vec3 w = place * vec3(c.offset + at);
    o.points.push_back({w.x, w.y});
  };
  if (c.shape == Collider::Circle) {
    add({});
    o.radius = c.radius * std::max(length(place.x), length(place.y));
  } else if (c.shape == Collider::Box) {
    const float x = c.size.x / 2, y = c.size.y / 2;
    for (const Vec2 corner : {Vec2{-x, -y}, Vec2{x, -y}, Vec2{x, y}, Vec2{-x, y}}) add(corner);
  } else {
    for (const Vec2 corner : c.points) add(corner);
  }
  return o;
}

const std::vector<Ref<Collider>>& colliders() {  // on active objects, in the order in which they were made
  static auto& all = *new std::vector<Ref<Collider>>;
  static uint64_t seen = 0;
  if (seen != world::changes()) {
    seen = world::changes();
    all.clear();
    for (Component* c : world::components())
      if (auto* collider = dynamic_cast<Collider*>(c)) all.push_back(collider);
  }
  return all;
}

// Moves the outline along the way until it touches the collider.
std::optional<Hit> meet(const Outline& moving, b2Vec2 way, const Ref<Collider>& with) {
  const Outline still = outlineOf(*with);
  if (still.points.empty()) return {};
  b2DistanceInput apart;
  apart.proxyA = still.proxy();
  apart.proxyB = moving.proxy();
  apart.transformA.SetIdentity();
  apart.transformB.SetIdentity();
  apart.useRadii = true;
  b2SimplexCache cache;
  cache.count = 0;
  b2DistanceOutput gap;
  b2Distance(&gap, &cache, &apart);
  if (gap.distance <= 0) return Hit{with, {gap.pointA.x, gap.pointA.y}, 0};

  b2ShapeCastInput cast;
  cast.proxyA = apart.proxyA;
  cast.proxyB = apart.proxyB;
  cast.transformA.SetIdentity();
  cast.transformB.SetIdentity();
  cast.translationB = way;
  b2ShapeCastOutput out;
  if (!b2ShapeCast(&out, &cast)) return {};
  return Hit{with, {out.point.x, out.point.y}, out.lambda * way.Length()};
}

std::vector<Hit> sweep(const Outline& moving, Vec2 direction, float distance, uint32_t layers) {
  const Vec2 way = unit(direction) * distance;
  std::vector<Hit> hits;
  for (const Ref<Collider>& c : colliders())
    if (c && c->enabled() && (layers >> (c->object().layer & 31) & 1))
      if (const auto hit = meet(moving, {way.x, way.y}, c)) hits.push_back(*hit);
  std::stable_sort(hits.begin(), hits.end(), [](const Hit& a, const Hit& b) { return a.distance < b.distance; });
  return hits;
}

}  // namespace

namespace query {

std::vector<Hit> rayAll(Vec2 from, Vec2 direction, float distance, uint32_t layers) {
  return circle(from, 0, direction, distance, layers);
}

std::optional<Hit> ray(Vec2 from, Vec2 direction, float distance, uint32_t layers) {
  const std::vector<Hit> hits = rayAll(from, direction, distance, layers);
  return hits.empty() ? std::nullopt : std::optional(hits[0]);
}

std::vector<Hit> circle(Vec2 from, float radius, Vec2 direction, float distance, uint32_t layers) {
  return sweep({{{from.x, from.y}}, radius}, direction, distance, layers);
}

std::vector<Hit> box(Vec2 from, Vec2 size, float degrees, Vec2 direction, float distance, uint32_t layers) {
  const float c = std::cos(degrees * kRadians), s = std::sin(degrees * kRadians);
  const float x = size.x / 2, y = size.y / 2;
  Outline o;
  for (const Vec2 p : {Vec2{-x, -y}, Vec2{x, -y}, Vec2{x, y}, Vec2{-x, y}})
    o.points.push_back({from.x + c * p.x - s * p.y, from.y + s * p.x + c * p.y});
  return sweep(o, direction, distance, layers);
}

}  // namespace query
}  // namespace eng

REGISTER_COMPONENT(eng::Collider)
