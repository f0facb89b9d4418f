/*
 * Moves a particle object along a path in two halves of 15 steps, with placeAt giving the place
 * for each step that fly waits for.
 */
#include "games/slots/voskarn/feature_particle.h"

#include <cmath>
#include <numbers>

REGISTER_COMPONENT(Vkrn_FeatureParticle)

Vec3 Vkrn_FeatureParticle::placeAt(Vec3 from, int step) const {
  const auto slowing = [](float t) { return std::sin(t * std::numbers::pi_v<float> / 2); };
  const auto hastening = [](float t) { return std::tan(t * std::numbers::pi_v<float> / 4); };
  const float outer = from.x == 0 ? m_f_X_min : std::copysign(m_f_X_min, from.x);
  // From x = -60 with an outer edge of 300, the swing is (-300 + 60) * 2 / 3 = -160, so the turn
  // comes at x = -220.
  const float swing = (outer - from.x) * 2 / 3, halfRise = (m_fGoalY - from.y) / 2;
  const float out = float(std::min(step, m_iMidCount)) / m_iMidCount;
  const float in = float(std::max(step - m_iMidCount, 0)) / m_iMidCount;
  const float x = from.x + swing * slowing(out);
  // At the middle step half the rise is done. At step 30 both curves reach 1, which lands exactly
  // on the goal.
  return {x + (m_fGoalX - x) * hastening(in), from.y + halfRise * (hastening(out) + slowing(in))};
}

Routine Vkrn_FeatureParticle::fly(Vec3 from, float delay) {
  object().setPos(from);
  m_particleSys->play();
  co_await seconds(delay);
  for (int step = 1; step <= m_iMoveCount; ++step) {
    co_await seconds(m_fMoveTime);
    object().setPos(placeAt(from, step));
  }
  co_await seconds(m_fMoveTime);
  m_particleSys->stop();
}
