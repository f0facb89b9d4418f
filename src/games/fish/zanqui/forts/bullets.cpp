/*
 * Moves three kinds of bullet and reports what they hit. Each starts a routine when it begins to
 * move, waits for its flight or its moment, and then hands one list of fish to m_reports. Only the
 * local player's bullets look for fish; those of other seats report an empty list.
 */
#include "games/fish/zanqui/forts/bullets.h"

#include "games/fish/zanqui/stage/sounds.h"

REGISTER_COMPONENT(BD2PlusZQ::HowitzerBullet)
REGISTER_COMPONENT(BD2PlusZQ::PoisonBullet)
REGISTER_COMPONENT(BD2PlusZQ::Laser)

namespace BD2PlusZQ {

using Sids = std::vector<int16_t>;

// Grows with the square of the distance: 425 is half of 850, so a quarter of the range is added,
// 0.5 + 0.25 * 1.5 = 0.875 seconds. From 850 on it stays at 2.
float HowitzerBullet::moveTime(float distance) {
  constexpr float MIN_MOVE_TIME = 0.5f, MAX_MOVE_TIME = 2, SAMPLE_DISTANCE = 850;
  return lerp(MIN_MOVE_TIME, MAX_MOVE_TIME, std::min(1.f, distance * distance / (SAMPLE_DISTANCE * SAMPLE_DISTANCE)));
}

Routine HowitzerBullet::fly() {
  const float secs = moveTime(Length(_destination - position()));
  object().setScale(Uniform(0.5f));
  // Two loops of half the flight each: the shell is full size midway and half size again on
  // landing.
  tween::scale(object(), Uniform(1), secs / 2).loops(2, true);
  co_await tween::move(object(), vec3(_destination), secs).ease(Ease::OutSine);
  stage().effects->Create("howitzerBoom", position(), object().angles().z);
  m_reports.hit(*this, isLocalPlayer() ? m_FishSystem->fishInBlast(position(), atkRange, Rank::None) : Sids());
}

void HowitzerBullet::OnExplosion() {
  if (isLocalPlayer()) stage().sound->PlaySFX(OwnSfx::HOWITZER_EXPLOSION);
  enter(RELEASE);
}

Routine PoisonBullet::fly() {
  constexpr float DEFAULT_MOVE_DISTANCE = 500;
  const Vec2 way = destination - position();
  effect->setActive(true);
  object().setAngles({0, 0, UpAngle(way)});
  // moveSpeed is a time, not a speed: at 0.3 a way of 250 takes 0.15 seconds, and one of 500 or
  // more takes 0.3.
  co_await tween::move(object(), vec3(destination), std::min(1.f, Length(way) / DEFAULT_MOVE_DISTANCE) * moveSpeed)
      .ease(Ease::Linear);
  effect->setActive(false);
  stage().sound->PlaySFX(OwnSfx::SFX_POISON_FIRE, OffsetOf(isLocalPlayer()));
  stage().effects->Create("poisonSmoke", destination, anyAngle());
  co_await realSeconds(1);
  m_reports.hit(*this, isLocalPlayer() ? m_FishSystem->fishInBlast(position(), atkRange, Rank::None) : Sids());
}

void Laser::OnMove() {
  // The end of the clip releases the beam, not its hit, which is why OnExplosion does nothing.
  m_SpriteAnimation->onFinished = {this, [this] { enter(RELEASE); }};
  m_SpriteAnimation->ResetToBeginning();
  start(AttackFishes());
}

Routine Laser::AttackFishes() {
  co_await seconds(firstAtkTime);
  m_reports.hit(*this,
                isLocalPlayer() ? m_FishSystem->fishInLane(position(), atkRange, heading(), atkDistance) : Sids());
}

}  // namespace BD2PlusZQ
