/*
 * Draws a single picture bent like a swimming animal. The picture is cut crosswise into strips
 * between head and tail; bent() moves every corner by the phase of the stroke, and draw() hands
 * the corners and triangles to the canvas as one mesh. A shadow calls Follow() first, so that it
 * bends in step.
 */
#include "games/fish/common/stage/swimming_image.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/draw/canvas.h"

REGISTER_COMPONENT(fish::SwimmingImage)

namespace fish {

// Colour and place stay the shadow's own. The size comes along because the bends are shares of it.
void SwimmingImage::Follow(const SwimmingImage& animal) {
  picture = animal.picture;
  phase = animal.phase;
  sway = animal.sway;
  waves = animal.waves;
  flap = animal.flap;
  pulse = animal.pulse;
  scuttle = animal.scuttle;
  joints = animal.joints;
  object().setSize(animal.object().size());
}

// side: -1 to 1 from left to right; along: 0 at the head, 1 at the tail.
Vec2 SwimmingImage::bent(float side, float along, const Rect& r) const {
  constexpr float kTurn = 2 * std::numbers::pi_v<float>;
  // outer is 0 up to a third of the half width and 1 at the edge; at side 0.5 it is 0.25. So wings
  // and legs move while the trunk keeps still.
  const float beat = kTurn * phase, outer = std::max(0.f, std::abs(side) * 1.5f - 0.5f);
  float x = side * r.w / 2, y = along * r.h;
  x *= 1 - flap * outer * (1 + std::sin(beat - 2 * along)) / 2;
  y += flap * outer * r.h * 0.3f * std::cos(beat);
  x *= 1 - pulse * (0.3f + along) * std::sin(beat - 3 * along);
  y += pulse * along * r.h * 0.5f * std::sin(beat - 1);
  y += scuttle * outer * r.h * std::sin(beat + (side > 0 ? 0 : kTurn / 2) + 9 * along);
  x += sway * r.h * (0.12f + along * along) * std::sin(beat - kTurn * waves * along);
  return {r.x + r.w / 2 + x, r.y + y};
}

void SwimmingImage::draw(Canvas& canvas) {
  const Rect r = canvas.rect();
  if (!picture || color.a <= 0 || !canvas.sees({r.x - r.w / 4, r.y, r.w * 1.5f, r.h})) return;
  const int columns = flap > 0 || scuttle > 0 ? 4 : 2, strips = std::max(joints, 1), rows = strips + 1;
  const auto sidesOf = [&](int strip) {  // where nothing is to be seen nothing is drawn
    if (strip < 0 || strip == strips) return Vec2{1, 0};
    return Canvas::sides(*picture, 1 - float(strip + 1) / float(strips), 1 - float(strip) / float(strips));
  };
  std::vector<Vertex> corners;
  std::vector<uint16_t> triangles;
  for (int row = 0; row < rows; ++row) {
    const Vec2 before = sidesOf(row - 1), after = sidesOf(row);
    // right is never less than left, which std::clamp needs. The pair {1, 0} beyond the ends
    // changes neither the min nor the max.
    const float left = std::min(before.x, after.x), right = std::max({left, before.y, after.y});
    for (int column = 0; column < columns; ++column) {
      const float u = std::clamp(float(column) / float(columns - 1), left, right), along = float(row) / float(rows - 1);
      corners.push_back({bent(2 * u - 1, along, r), {u, 1 - along}, {}});
      if (row == 0 || column == 0) continue;
      // With two columns, row 1 and column 1 give at = 3 and the triangles 3, 2, 1 and 2, 0, 1.
      const int at = row * columns + column;
      for (const int corner : {at, at - 1, at - columns, at - 1, at - columns - 1, at - columns})
        triangles.push_back(uint16_t(corner));
    }
  }
  canvas.mesh(picture, corners, triangles);
}

}  // namespace fish
