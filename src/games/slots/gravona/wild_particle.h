#pragma once

#include "engine/engine.h"
#include "engine/motion/players.h"

// The trail that a wild's coins leave.
class GV_WildParticle : public Component {
 public:
  Ref<Particles> m_particleSys;
  float m_fGoalX = 0, m_fGoalY = 230;  // the bowl, in the coin layer

  FIELDS(m_particleSys, m_fGoalX, m_fGoalY)
};
