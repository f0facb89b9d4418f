/*
 * Small helpers for the life and motion of scene objects. Despawning and delayed activation rest
 * on invokes that are cancelled on disabling, so nothing fires late on an object that has gone
 * back to its pool. CameraShake is driven by being enabled: shakeBy() sets the strength and
 * enables it, onUpdate() wears the strength down, and End() restores the pose kept in onCreate().
 */
#include "platform_slots/tools/scene_utilities.h"

#include <cmath>

REGISTER_COMPONENT(QEB_GAME_EX::AutoDespawnObj)
REGISTER_COMPONENT(QEB_GAME_EX::DelayActiveObj)
REGISTER_COMPONENT(QEB_GAME_EX::CameraShake)
REGISTER_COMPONENT(QEB_GAME_EX::ParticleScaler)
REGISTER_COMPONENT(QEB_GAME_EX::ParticleSystemSimulateEmiter)

namespace QEB_GAME_EX {

void AutoDespawnObj::ResetExistTime(float secs) {
  // Dropping the earlier timer leaves one at most, so a new time replaces the old one instead of
  // adding to it.
  cancelInvokes();
  m_ExistTime = secs;
  if (secs > 0) invoke({this, &AutoDespawnObj::CallCompleteEvent}, secs);
}

void AutoDespawnObj::CallCompleteEvent() {
  cancelInvokes();
  m_Pool ? m_Pool->despawn(object()) : object().setActive(false);
}

void DelayActiveObj::onEnable() {
  for (const auto& [target, secs] : m_GameObjectOptionAry) {
    if (!target) continue;
    target->setActive(false);
    invoke([target] { target->setActive(true); }, secs);
  }
  for (const auto& [animator, secs] : m_AnimatorOptionAry) {
    if (!animator) continue;
    animator->setEnabled(false);
    invoke([animator] { animator->setEnabled(true); }, secs);
  }
}

void CameraShake::shakeBy(float intensity, float range, float decay) {
  // The shake moves around the present pose, while End() goes back to the one from onCreate().
  newPosition = object().pos();
  newRotation = object().turn();
  m_intensity = intensity, m_range = range, m_shake_decay = decay;
  setEnabled(true);
}

void CameraShake::End() {
  m_intensity = 0;
  object().setPos(originPosition);
  object().setTurn(originRotation);
}

void CameraShake::onUpdate() {
  // Once the strength is used up, each further frame puts the object back until the component is
  // disabled. A strength of 1 with a decay of 0.25 shakes for four frames; a decay of 0 doesn't
  // end by itself.
  if (m_intensity <= 0) return End();
  Random& chance = Random::global();
  // The square root spreads the points evenly over the disc; without it they would crowd at the
  // middle. At strength 4, a draw of 0.25 reaches 2.
  const float angle = chance.range(0.f, 360.f) * kRadians, reach = m_intensity * std::sqrt(chance.range(0.f, 1.f));
  object().setPos(newPosition + Vec3{std::cos(angle), std::sin(angle)} * reach);
  if (m_IsRotate) {
    Quat q = newRotation;
    for (float* part : {&q.x, &q.y, &q.z, &q.w}) *part += chance.range(-m_intensity, m_intensity) * m_range;
    // The noise changes the quaternion's length, and only one of length 1 is a pure rotation.
    if (const float length = std::hypot(std::hypot(q.x, q.y), q.z, q.w); length > 0)
      object().setTurn({q.x / length, q.y / length, q.z / length, q.w / length});
  }
  m_intensity -= m_shake_decay;
}

void ParticleScaler::onStart() {
  if (!m_GameObjectRoot) return;
  // Only the root's x scale is used, for all axes, so the root should be scaled evenly.
  for (const Ref<Particles>& particles : object().below<Particles>())
    particles->object().setScale(particles->object().scale() * m_GameObjectRoot->scale().x);
}

void ParticleSystemSimulateEmiter::onEnable() {
  invoke({this,
          [this] {  // once they have been enabled themselves, which starts them anew
    for (const Ref<Particles>& particles : m_ParticleSystemAry) {
      particles->play();
      // Whole steps are taken, so the time is rounded up: 0.25 seconds gives three steps, 0.3 in
      // all.
      for (float passed = 0; passed < m_fSimulateTime; passed += 0.1f) particles->step(0.1f);
    }
  }},
         0);
}

}  // namespace QEB_GAME_EX
