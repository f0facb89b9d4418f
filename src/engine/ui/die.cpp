#include "engine/ui/die.h"

#include <algorithm>

#include "engine/core/registry.h"
#include "engine/draw/canvas.h"

namespace eng {
namespace {

struct DieSide {
  Vec3 out, right, up;  // as seen from outside
  Vec3 onTop;           // the angles that bring it there
};
constexpr DieSide kDieSides[] = {
    {{0, 1, 0}, {1, 0, 0}, {0, 0, 1}, {0, 0, 0}},    {{0, 0, -1}, {1, 0, 0}, {0, 1, 0}, {90, 0, 0}},
    {{1, 0, 0}, {0, 0, 1}, {0, 1, 0}, {0, 0, 90}},   {{-1, 0, 0}, {0, 0, -1}, {0, 1, 0}, {0, 0, 270}},
    {{0, 0, 1}, {-1, 0, 0}, {0, 1, 0}, {270, 0, 0}}, {{0, -1, 0}, {1, 0, 0}, {0, 0, -1}, {0, 0, 180}}};

int sideTowards(Quat turn, Vec3 way) {
  const auto along = [&](const DieSide& s) { return dot(turn * s.out, way); };
  return int(std::ranges::max_element(kDieSides, {}, along) - kDieSides) + 1;
}

}  // namespace

int Die::sideOnTop() const { return sideTowards(object().worldTurn(), {0, 1, 0}); }

Vec3 Die::restingOn(int side, float degreesAboutY) {
  return kDieSides[std::clamp(side, 1, 6) - 1].onTop + Vec3{0, degreesAboutY, 0};
}

void Die::renumber(int side, int face) {
  if (side < 1 || side > 6 || face < 1 || face > 6) return;
  const Quat own = turnBy(restingOn(side)), plain = turnBy(restingOn(face));  // two dice, side by side
  for (size_t i = 0; i < shows.size(); ++i) shows[i] = sideTowards(plain, own * kDieSides[i].out);
}

void Die::draw(Canvas& canvas) {
  constexpr Vec3 kLight{-0.3f, 0.82f, -0.49f};
  const Quat turn = object().worldTurn();
  for (const bool inner : {true, false}) {
    const float half = edge * (inner ? 0.47f : 0.5f);
    const Rect square{-half, -half, 2 * half, 2 * half};
    for (size_t i = 0; i < shows.size(); ++i) {
      const DieSide& side = kDieSides[i];
      if (!canvas.plane(side.out * half, side.right, side.up)) continue;
      const float lit = std::min(0.68f + 0.4f * dot(turn * side.out, kLight), 1.f);
      const size_t face = size_t(shows[i] - 1);
      if (inner)
        canvas.box(square, {core.r * lit, core.g * lit, core.b * lit, core.a});
      else
        canvas.picture(face < faces.size() ? faces[face] : nullptr, square, {lit, lit, lit, 1});
    }
  }
}

}  // namespace eng

REGISTER_COMPONENT(eng::Die)
