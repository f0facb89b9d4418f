/*
 * Shows and hides screen effects by switching their objects on and off or by giving them back to
 * the pool.
 */
#include "games/fish/zanqui/stage/effects.h"

#include "games/fish/common/stage/coordinates.h"
#include "games/fish/common/stage/effects.h"
#include "games/fish/common/stage/pool.h"
#include "games/fish/zanqui/stage/game_data.h"

REGISTER_COMPONENT(BD2PlusZQ::BD2Plus_GameData)
REGISTER_COMPONENT(BD2PlusZQ::AroundScreen)
REGISTER_COMPONENT(BD2PlusZQ::SummonPortal)
REGISTER_COMPONENT(BD2PlusZQ::LaserRange)
REGISTER_COMPONENT(BD2PlusZQ::GhostSprite)

namespace BD2PlusZQ {

void AroundScreen::Apply(Color color) {
  object().get<Image>()->color = color;
  object().setActive(true);
}

void SummonPortal::Open() {
  // Time is added, not set: with 5 seconds each, opening twice at once keeps it open for 10.
  m_timer += portal_anim_duration;
  object().setActive(true);
  const float s = AutoScreenSize::ScreenScale();
  // Only x is scaled, and from the stored m_place, so that repeated openings don't add up.
  object().setPos({m_place.x * s, m_place.y});
  object().setScale(Uniform(s));
}

void SummonPortal::Close() {
  m_timer = 0;
  object().setActive(false);
}

void SummonPortal::onUpdate() {
  if ((m_timer -= Clock::dt()) <= 0) Close();
}

void LaserRange::onUpdate() {
  // The sine's -1 to 1 becomes 0 to 1, so alpha swings between intensity and 1.
  object().get<Image>()->color.a = lerp(intensity, 1, float(std::sin(Clock::now() * speed)) * 0.5f + 0.5f);
}

Routine GhostSprite::fade(Ref<Picture> picture, Ref<Object> fish, int depth) {
  constexpr float kFirstAlpha = 0.45f;
  const Ref<Image> image = object().get<Image>();
  image->picture = picture;
  image->depth = depth - 1;
  image->color.a = kFirstAlpha;
  object().setSize(fish->size());
  object().setScale(Uniform(fish->scale().x * scale));
  co_await tween::fade(image, 0, fadeOutTime);
  BD2Plus_Pool::Recycle(object());
}

}  // namespace BD2PlusZQ
