/*
 * Drives the drawn bodies of large figures once their fish has been updated. Both components work
 * in onLate and only read the fish's image, clip and heading, so they never steer it.
 */
#include "games/fish/common/sea/puppet.h"

REGISTER_COMPONENT(fish::Puppet)
REGISTER_COMPONENT(fish::CloudRider)

namespace fish {

void Puppet::onCreate() {
  m_skeleton = object().get<Skeleton>();
  // onLate sets the track's time itself; a skeleton that also ran on its own would drift from the
  // clip.
  m_skeleton->selfDriven = false;
  m_image = object().parent()->get<Image>();
  m_clip = object().above<BD2Plus_FishSpriteAnimation>();
}

void takeLooks(Widget& figure, const Widget& from) {
  figure.depth = from.depth;
  figure.color = from.color;
  figure.tint = from.tint;
  figure.material = from.material;
}

void Puppet::onLate() {
  takeLooks(*m_skeleton, *m_image);
  Track* shown = m_skeleton->current();
  if (!shown || shown->animation != m_clip->clipName()) shown = &m_skeleton->play(0, m_clip->clipName(), false);
  // Goes by share, not seconds, so the lengths may differ: a clip at 0.25 puts a track of 2 s at
  // 0.5 s.
  shown->time = shown->length * m_clip->progress();
}

void CloudRider::onLate() {
  constexpr float kSwingTime = 0.2f, kClearlyAside = 0.15f;
  const Vec2 heading = RotateXY(HeadingOf(*object().parent()), -m_Camera->upright());  // as the player sees it
  // Nearly straight up or down it keeps its last side, else it would flip to and fro.
  if (std::abs(heading.x) > kClearlyAside) m_side = std::copysign(1.f, heading.x);
  // From -1 to 1 is a way of 2, so a full swing takes 0.2 s.
  const float step = 2 * Clock::dt() / kSwingTime;
  m_facing = m_isNew ? m_side : m_facing + std::clamp(m_side - m_facing, -step, step);
  m_isNew &= !SeaField().isInsideBigBounds(vec2(object().worldPos()));  // it is parked outside until its first step
  // Facing left mirrors the figure, so the lean changes its sign too and the nose still points up
  // in a climb.
  object().setWorldTurn(turnBy({0, 0, m_Camera->upright() + lean * heading.y * m_facing}));
  // Keeps a fifth of the width in mid-swing, so the figure never becomes a line.
  object().setScale({std::copysign(std::max(std::abs(m_facing), 0.2f), m_facing), 1, 1});
}

}  // namespace fish
