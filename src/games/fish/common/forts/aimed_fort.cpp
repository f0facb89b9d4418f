#include "games/fish/common/forts/aimed_fort.h"

namespace fish {

float AimedFort::cooldownOf(int32_t cannon, float usual) const {
  constexpr int32_t kMost = 20;
  if (size_t(cannon) >= bulletsPerSecond().size()) return usual;
  const int32_t rate = bulletsPerSecond()[size_t(cannon)];
  return rate >= 1 && rate <= kMost ? float(100 / rate) / 100 : usual;
}

void AimedFort::ChangeCannon(int32_t cannon) {
  Fort::ChangeCannon(cannon);
  if (LockStatus() != 0) m_State = LOCK;
}

void AimedFort::awaitShot(Callback<void(Vec2, float)> fire) {
  constexpr float count_down_shoot_time = 20;
  m_fire = std::move(fire);
  _shootTimer = count_down_shoot_time;
  m_hasAimed = false;
  m_Countdown->ShowHint();
}

void AimedFort::updateLocal(float deltaTime) {
  constexpr float kShown = 10, kMuzzle = 100;
  if (!m_fire) return Fort::updateLocal(deltaTime);
  _shootTimer -= deltaTime;
  if (_shootTimer > 0 && _shootTimer < kShown) m_Countdown->UpdateCountDownNum(int32_t(_shootTimer));
  const bool isTouch = input().isTouch();
  if (isTouch) active().Rotate(input().touchPosition());
  if (_shootTimer > 0 && (isTouch || !m_hasAimed)) {
    m_hasAimed = isTouch;
    return;
  }
  m_Countdown->HideCountDownNum();
  active().Release();
  const float angle = m_CannonTransform->worldAngles().z;
  std::exchange(m_fire, {})(vec2(m_CannonTransform->worldPos()) + RotateXY({0, kMuzzle}, angle), angle);
}

void AimedFort::Release() {
  Fort::Release();
  if (std::exchange(m_fire, {})) m_Countdown->HideCountDownNum();
}

}  // namespace fish
