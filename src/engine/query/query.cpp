/*
 * Finds which colliders lie on a way and tells listening colliders when overlaps begin or end.
 * Colliders enter a shared list when constructed and leave it when destroyed. Rays, circles and
 * boxes, like the contact check at each fixed step, become an outline in world coordinates that
 * `sweep` tests against the list through `meet`. Outlines are built afresh for each test, so
 * results follow the objects as they stand at the call.
 */
#include "engine/query/query.h"

#include <box2d/b2_distance.h>

#include <algorithm>
#include <cmath>

#include "engine/core/clock.h"
#include "engine/core/registry.h"
#include "engine/core/world.h"

namespace eng {
namespace {

struct Outline {  // in the world: a polygon, or a point with a radius
  std::vector<b2Vec2> points;
  float radius = 0;

  // The proxy points into `points` without copying them, so the outline must outlive it unchanged.
  b2DistanceProxy proxy() const {
    b2DistanceProxy p;
    p.Set(points.data(), int(points.size()), radius);
    return p;
  }
};

Outline outlineOf(const Collider& c) {
  const Place place = world::placeOf(c.object());
  Outline o;
  o.points.reserve(std::max<size_t>(c.points.size(), 4));
  const auto add = [&](Vec2 at) {
    const Vec3 w = place * vec3(c.offset + at);
    o.points.push_back({w.x, w.y});
  };
  if (c.shape == Collider::Circle) {
    add({});
    // A circle stays a circle under uneven scaling and takes the larger axis: radius 2 with axes
    // of length 1 and 3 gives 6.
    o.radius = c.radius * std::max(length(place.x), length(place.y));
  } else if (c.shape == Collider::Box) {
    const float x = c.size.x / 2, y = c.size.y / 2;
    for (const Vec2 corner : {Vec2{-x, -y}, Vec2{x, -y}, Vec2{x, y}, Vec2{-x, y}}) add(corner);
  } else {
    for (const Vec2 corner : c.points) add(corner);
  }
  return o;
}

std::vector<Collider*>& colliders() {  // in the order in which they were made
  // Left allocated on purpose of order: colliders destroyed late at exit can still take themselves
  // out.
  static auto& all = *new std::vector<Collider*>;
  return all;
}
bool counts(const Collider& c) { return !c.life()->over && c.enabled() && c.object().active(); }

// A quick answer for most pairs: the upright rectangles around the one, and around the other's whole way, don't meet.
bool farApart(const Outline& still, const Outline& moving, b2Vec2 way) {
  // Needs at least one point. The rim of 0.1 beyond the radius leaves near misses to the exact
  // test.
  const auto around = [](const Outline& o) {
    b2Vec2 low = o.points[0], high = low;
    for (const b2Vec2& p : o.points) low = b2Min(low, p), high = b2Max(high, p);
    const b2Vec2 rim{o.radius + 0.1f, o.radius + 0.1f};
    return std::pair(low - rim, high + rim);
  };
  const auto [low, high] = around(still);
  auto [from, to] = around(moving);
  // Stretches the rectangle over the whole way: 0 to 1 with a way of 5 becomes 0 to 6, with -5 it
  // becomes -5 to 1.
  from += b2Min(way, b2Vec2{0, 0});
  to += b2Max(way, b2Vec2{0, 0});
  return from.x > high.x || from.y > high.y || to.x < low.x || to.y < low.y;
}

// Moves the outline along the way until it touches the collider.
std::optional<Hit> meet(const Outline& moving, b2Vec2 way, const Ref<Collider>& with) {
  const Outline still = outlineOf(*with);
  if (still.points.empty() || farApart(still, moving, way)) return {};
  b2DistanceInput apart;
  apart.proxyA = still.proxy();
  apart.proxyB = moving.proxy();
  // The points are already in the world, so neither shape needs a transform.
  apart.transformA.SetIdentity();
  apart.transformB.SetIdentity();
  apart.useRadii = true;
  b2SimplexCache cache;
  cache.count = 0;
  b2DistanceOutput gap;
  b2Distance(&gap, &cache, &apart);
  // Overlap has to be settled first, because b2ShapeCast returns false for shapes that overlap at
  // the start.
  if (gap.distance <= 0) return Hit{with, {gap.pointA.x, gap.pointA.y}, 0};
  if (way.LengthSquared() == 0) return {};

  b2ShapeCastInput cast;
  cast.proxyA = apart.proxyA;
  cast.proxyB = apart.proxyB;
  cast.transformA.SetIdentity();
  cast.transformB.SetIdentity();
  cast.translationB = way;
  b2ShapeCastOutput out;
  if (!b2ShapeCast(&out, &cast)) return {};
  // lambda is the share of the way covered: 0.25 of a way of 8 is a distance of 2.
  return Hit{with, {out.point.x, out.point.y}, out.lambda * way.Length()};
}

std::vector<Hit> sweep(const Outline& moving, Vec2 direction, float distance, uint32_t layers) {
  const Vec2 way = unit(direction) * distance;
  std::vector<Hit> hits;
  // The mask keeps the shift within 32 bits, so layer 33 counts as layer 1.
  for (Collider* c : colliders())
    if (counts(*c) && (layers >> (c->object().layer & 31) & 1))
      if (const auto hit = meet(moving, {way.x, way.y}, c)) hits.push_back(*hit);
  // Stable, so that hits at equal distance keep the order in which their colliders were made.
  std::stable_sort(hits.begin(), hits.end(), [](const Hit& a, const Hit& b) { return a.distance < b.distance; });
  return hits;
}

}  // namespace

Collider::Collider() { colliders().push_back(this); }
Collider::~Collider() { std::erase(colliders(), this); }

struct Contacts {
  static void step() {
    // Gathered first, as handlers may make or destroy colliders and so change the list. For the
    // same reason each one is checked again before its turn.
    std::vector<Ref<Collider>> listening;
    for (Collider* c : colliders())
      if ((c->entered || c->left) && counts(*c)) listening.emplace_back(c);
    for (const Ref<Collider>& c : listening)
      if (c && counts(*c)) attempt(c.get(), "contact", [&] { tell(c); });
  }

  static void tell(const Ref<Collider>& c) {
    const Outline own = outlineOf(*c);
    std::vector<Ref<Collider>> now;
    if (!own.points.empty())
      for (const Hit& hit : sweep(own, {}, 0, c->meets))
        if (&hit.collider->object() != &c->object()) now.push_back(hit.collider);
    // Stored before any event is raised, so a handler that disables the collider clears the new
    // list and nothing puts it back. From {A, B} to {B, C}, `left` brings A, then `entered` brings
    // C. The loops run over local copies and check both refs each time, since a handler may
    // destroy either.
    const auto before = std::exchange(c->m_overlapping, now);
    const auto lacks = [](const auto& all, const auto& one) { return std::ranges::find(all, one) == all.end(); };
    for (const Ref<Collider>& other : before)
      if (c && other && lacks(now, other)) c->left(other);
    for (const Ref<Collider>& other : now)
      if (c && other && lacks(before, other)) c->entered(other);
  }
};
// Initialising the constant is what adds the step to the loop; the comma then yields true.
[[maybe_unused]] static const bool kContactsStepped = (Loop::add(Loop::Fixed, &Contacts::step), true);

namespace query {

std::vector<Hit> rayAll(Vec2 from, Vec2 direction, float distance, uint32_t layers) {
  return circle(from, 0, direction, distance, layers);
}

std::optional<Hit> ray(Vec2 from, Vec2 direction, float distance, uint32_t layers) {
  const std::vector<Hit> hits = rayAll(from, direction, distance, layers);
  // The hits are sorted, so the first is the nearest.
  return hits.empty() ? std::nullopt : std::optional(hits[0]);
}

std::vector<Hit> circle(Vec2 from, float radius, Vec2 direction, float distance, uint32_t layers) {
  return sweep({{{from.x, from.y}}, radius}, direction, distance, layers);
}

std::vector<Hit> box(Vec2 from, Vec2 size, float degrees, Vec2 direction, float distance, uint32_t layers) {
  const float c = std::cos(degrees * kRadians), s = std::sin(degrees * kRadians);
  const float x = size.x / 2, y = size.y / 2;
  Outline o;
  // Turns each corner about `from`, the box's centre: with size {4, 2} and 90 degrees, corner {2,
  // 1} lands at {-1, 2} from it.
  for (const Vec2 p : {Vec2{-x, -y}, Vec2{x, -y}, Vec2{x, y}, Vec2{-x, y}})
    o.points.push_back({from.x + c * p.x - s * p.y, from.y + s * p.x + c * p.y});
  return sweep(o, direction, distance, layers);
}

}  // namespace query
}  // namespace eng

REGISTER_COMPONENT(eng::Collider)
