/*
 * Moves the camera about its place of rest, which is stored at creation, and switches the screens
 * that cover the field.
 */
#include "games/fish/common/stage/camera_manager.h"

#include <algorithm>

REGISTER_COMPONENT(fish::BD2Plus_CameraManager)

namespace fish {

Vec2 ShakeProperties::offsetAt(float time) const {
  // Centred on zero: a width of 10 swings from -5 to 5.
  const auto swing = [&](float x, float y) { return (std::clamp(noise(x, y), 0.f, 1.f) - 0.5f) * mangnitude; };
  return {swing(time * frequency, 0), swing(0, time * frequency)};
}

void BD2Plus_CameraManager::Shake(ENUM_SHAKE_TYPE type) {
  const ShakeProperties& next = m_Shaking.at(type);
  // Compares what is left, not whole lengths: 3 s with 1 s gone still outlasts a new shake of 1.5
  // s.
  if (m_LongerGoOn && m_shake && m_shake->duration - m_timer > next.duration) return;
  m_shake = &next;
  m_timer = 0;
}

void BD2Plus_CameraManager::ForceCamera(Vec2 direction, float power) {
  if (!m_force.running()) m_force = tween::move(object(), m_position + vec3(direction * power), 0.1f).loops(2, true);
}

void BD2Plus_CameraManager::onUpdate() {
  if (!m_shake) return;
  m_timer += Clock::dt();
  if (m_timer >= m_shake->duration) m_shake = nullptr;
  // The frame that ends a shake still writes a zero offset, which puts the camera back at rest.
  Vec2 offset = m_shake ? m_shake->offsetAt(float(Clock::now())) : Vec2{};
  if (m_IsDiagonal) offset.y = offset.x;
  object().setPos(m_position + vec3(offset));
}

void BD2Plus_CameraManager::InitCameraEffects() {
  _frozenScreenEffect->object().setActive(false);
  _blurScreenEffect->object().setActive(false);
  Alarm(false);
}

}  // namespace fish
