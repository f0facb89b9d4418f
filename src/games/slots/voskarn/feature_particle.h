#pragma once

#include "engine/engine.h"
#include "engine/motion/players.h"

// A coin that flies from a money bag to the free games' win: it swings out on its own side for half the way, then
// curves in. The result display keeps a pool of them.
class Vkrn_FeatureParticle : public Component {
 public:
  float m_f_X_min = 0;  // how far out it aims; the sign is that of where it starts
  float m_fGoalX = 0, m_fGoalY = 0;
  Ref<Particles> m_particleSys;

  Routine fly(Vec3 from, float delay);  // until it has arrived
  Vec3 placeAt(Vec3 from, int step) const;

  FIELDS(m_f_X_min, m_fGoalX, m_fGoalY, m_particleSys)

 private:
  static constexpr int m_iMoveCount = 30, m_iMidCount = m_iMoveCount / 2;
  static constexpr float m_fMoveTime = 0.03f;
};
