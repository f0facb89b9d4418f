#pragma once

#include "engine/engine.h"
#include "engine/motion/players.h"
#include "games/slots/dunmoss/rules/grid.h"

namespace Dunmoss {

class JQ_ShowMgr;
class JQ_SoundMgr;
class JQ_WheelMgr;
class JQ_WheelOfFortunHnd;

// The fire: each FEATURE sets the cells around it alight, and what burns spins once more.
class JQ_FeatureView : public Component {
 public:
  Ref<JQ_WheelMgr> Reels;
  Ref<JQ_ShowMgr> Shows;
  Ref<JQ_SoundMgr> SndMgr;
  Ref<JQ_WheelOfFortunHnd> Wheel;
  std::vector<Ref<Object>> m_vecTransContainer;  // over each cell: flames that burn down, and a glow that stays
  std::vector<Ref<Particles>> ParticleBall;      // by cell
  float m_fFireTime = 1.2f;                      // of the flames

  Routine PlayFeature(Face face, Face after, float delay);
  void Clear();

  FIELDS(Reels, Shows, SndMgr, Wheel, m_vecTransContainer, ParticleBall, m_fFireTime)

 protected:
  void onCreate() override { Clear(); }
};

}  // namespace Dunmoss
