/*
 * Lets a fort fire one aimed shot and sets its rate of fire from the room's figures. awaitShot
 * starts the wait, updateLocal then replaces the usual update until the shot is released, and
 * forgetShot ends the wait, also when the fort itself is released.
 */
#include "games/fish/common/forts/aimed_fort.h"

namespace fish {

float AimedFort::cooldownOf(int32_t cannon, float usual) const {
  constexpr int32_t kMost = 20;
  // A negative cannon turns into a huge size_t and so gets the usual cooldown too.
  if (size_t(cannon) >= bulletsPerSecond().size()) return usual;
  const int32_t rate = bulletsPerSecond()[size_t(cannon)];
  // Integer division rounds down to whole hundredths: a rate of 3 gives 33, so 0.33 seconds. Rates
  // outside 1 to 20 fall back to the usual.
  return rate >= 1 && rate <= kMost ? float(100 / rate) / 100 : usual;
}

void AimedFort::ChangeCannon(int32_t cannon) {
  Fort::ChangeCannon(cannon);
  if (LockStatus() != 0) m_State = LOCK;
}

Vec2 AimedFort::muzzle() const {
  constexpr float kMuzzle = 100;
  return vec2(m_CannonTransform->worldPos()) + RotateXY({0, kMuzzle}, heading());
}

void AimedFort::awaitShot() {
  constexpr float count_down_shoot_time = 20;
  m_awaitsShot = true;
  _shootTimer = count_down_shoot_time;
  m_hasAimed = false;
  m_Countdown->ShowHint();
}

void AimedFort::updateLocal(float deltaTime) {
  constexpr float kShown = 10;
  if (!m_awaitsShot) return Fort::updateLocal(deltaTime);
  _shootTimer -= deltaTime;
  if (_shootTimer > 0 && _shootTimer < kShown) m_Countdown->UpdateCountDownNum(int32_t(_shootTimer));
  const bool isTouch = input().isTouch();
  if (isTouch) active().Rotate(input().touchPosition());
  // Waits while a touch lasts or none has begun. The first frame without a touch after one with it
  // fires, and so does the end of the time, even in mid-touch.
  if (_shootTimer > 0 && (isTouch || !m_hasAimed)) {
    m_hasAimed = isTouch;
    return;
  }
  active().Release();
  forgetShot();
}

void AimedFort::forgetShot() {
  if (std::exchange(m_awaitsShot, false)) m_Countdown->HideCountDownNum();
}

void AimedFort::Release() {
  Fort::Release();
  forgetShot();
}

}  // namespace fish
