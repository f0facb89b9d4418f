/*
 * Flies the trail of a wild's coins to the bowl after a short wait, then ends it.
 */
#include "games/slots/gravona/wild_particle.h"

REGISTER_COMPONENT(GV_WildParticle)

void GV_WildParticle::Begin(Vec2 from, bool isLeft) {
  using gravona::BowlFlight;
  const float side = isLeft ? -BowlFlight::kSide : BowlFlight::kSide;
  m_flight = {from, {m_fGoalX, m_fGoalY}, (side - from.x) * 2 / 3};
  object().setPos(vec3(from));
}

void GV_WildParticle::onUpdate() {
  if ((m_wait -= Clock::dt()) > 0) return;
  if (m_flight.fly(Clock::dt())) return object().setPos(vec3(m_flight.place()));
  m_particleSys->stop();
  setEnabled(false);
  // The object outlives the stop by one particle life, so the last particles can fade.
  object().destroy(m_particleSys->life);
}
