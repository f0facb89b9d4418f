#pragma once

#include "engine/engine.h"
#include "engine/motion/players.h"
#include "games/slots/gravona/bowl_flight.h"

// The trail that a wild's coins leave.
class GV_WildParticle : public Component {
 public:
  Ref<Particles> m_particleSys;
  float m_fGoalX = 0, m_fGoalY = 230;  // the bowl, in the coin layer

  void Begin(Vec2 from, bool isLeft);

  FIELDS(m_particleSys, m_fGoalX, m_fGoalY)

 protected:
  void onUpdate() override;

 private:
  gravona::BowlFlight m_flight;
  float m_wait = 0.1f;
};
