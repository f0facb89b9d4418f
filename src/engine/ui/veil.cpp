/*
 * Covers its rectangle with darkness that softly opens around round holes, which are given in
 * world coordinates. draw works out the darkness at the corners of a grid; cells that a hole
 * lightens go into one mesh, and runs of fully dark cells become boxes.
 */
#include "engine/ui/veil.h"

#include <algorithm>
#include <cmath>

#include "engine/core/registry.h"
#include "engine/core/world.h"
#include "engine/draw/canvas.h"

namespace eng {

// A mesh whose corners are as dark as the holes leave them. What no hole reaches is drawn in whole runs of cells, which
// is far cheaper without a graphics card.
void Veil::draw(Canvas& canvas) {
  constexpr int kColumns = 48, kRows = 27;
  const Rect r = canvas.rect();
  const Place place = world::placeOf(object());
  const auto cornerAt = [&](int column, int row) {
    const Vec2 at{r.x + r.w * float(column) / kColumns, r.y + r.h * float(row) / kRows};
    const Vec3 inWorld = place * vec3(at);
    float dark = 1;
    for (const Hole& h : holes) {
      if (h.radius <= 0) continue;
      // The inner half of the radius is fully clear, and darkness is full from the radius on. At
      // three quarters t is 0.5 and so is the darkness; where two such holes meet, it is 0.25.
      const float t = std::clamp(std::hypot(inWorld.x - h.at.x, inWorld.y - h.at.y) / h.radius * 2 - 1, 0.f, 1.f);
      dark *= t * t * (3 - 2 * t);
    }
    return Vertex{at, {}, {1, 1, 1, dark}};
  };
  std::vector<Vertex> corners;
  for (int row = 0; row <= kRows; ++row)
    for (int column = 0; column <= kColumns; ++column) corners.push_back(cornerAt(column, row));

  std::vector<uint16_t> triangles;
  const auto shut = [&](int first) {
    return std::ranges::all_of(std::array{0, 1, kColumns + 1, kColumns + 2},
                               [&](int by) { return corners[size_t(first + by)].color.a == 1; });
  };
  for (int row = 0; row < kRows; ++row)
    for (int at = row * (kColumns + 1), end = at + kColumns; at < end;) {
      const int from = at++;
      if (!shut(from)) {
        for (const int by : {0, 1, kColumns + 2, 0, kColumns + 2, kColumns + 1})
          triangles.push_back(uint16_t(from + by));
        continue;
      }
      while (at < end && shut(at)) ++at;
      // `at` is one past the run's last cell, so the corner a row above it is the run's upper
      // right one.
      const Vec2 low = corners[size_t(from)].at, high = corners[size_t(at + kColumns + 1)].at;
      canvas.box({low.x, low.y, high.x - low.x, high.y - low.y}, {});
    }
  canvas.mesh({}, corners, triangles);
}

}  // namespace eng

REGISTER_COMPONENT(eng::Veil)
