#include "games/fish/common/kings/tentacle_image.h"

#include <algorithm>

#include "engine/draw/canvas.h"
#include "games/fish/common/sea/puppet.h"

REGISTER_COMPONENT(fish::TentacleImage)

namespace fish {

void TentacleImage::onLate() { fish::takeLooks(*this, *object().parent()->get<Image>()); }

void TentacleImage::draw(Canvas& canvas) {
  constexpr int kJoints = 20;
  if (!picture || color.a <= 0 || m_share <= 0) return;
  // It leaves the ground upright and leans over more and more towards the point.
  const Vec2 way = m_tip - root;
  const auto spine = [&](float along) {
    return root + Vec2{way.x * along * along, way.y * along * (1.6f - 0.6f * along)};
  };
  std::vector<Vertex> corners;
  std::vector<uint16_t> triangles;
  for (int joint = 0; joint <= kJoints; ++joint) {
    const float along = float(joint) / kJoints;
    const Vec2 at = spine(along), ahead = unit(spine(along + 0.01f) - spine(along - 0.01f));
    const Vec2 aside = Vec2{ahead.y, -ahead.x} * (object().size().x / 2);
    const float down = (1 - along) * m_share;
    const Color emerging{1, 1, 1, std::min(1.f, along * kJoints / 3)};
    corners.push_back({at - aside, {0, down}, emerging});
    corners.push_back({at + aside, {1, down}, emerging});
    if (joint == 0) continue;
    const int now = 2 * joint;
    for (const int corner : {now - 2, now - 1, now, now - 1, now + 1, now}) triangles.push_back(uint16_t(corner));
  }
  canvas.mesh(picture, corners, triangles);
}

}  // namespace fish
