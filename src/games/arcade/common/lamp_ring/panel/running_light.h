#pragma once

#include "framework/game/ui/run_light_mgr.h"
#include "games/arcade/common/lamp_ring/panel/sound_mgr.h"

namespace lamp_ring {

// What all rings share: the step times of the round's run and of the runs from prize to prize, and the run itself, by
// real time. A ring derives from it and paints the steps.
class RunningLight : public Component {
 public:
  Ref<SoundMgr> SndMgr;
  std::vector<float> m_vecfStartSpeed, m_vecfEndSpeed, m_vecfAwardStSpeed, m_vecfAwardEdSpeed;
  float m_fRunSpeed = 0.03f, m_fRunSpeedAward = 0.03f;

  FIELDS(SndMgr, m_vecfStartSpeed, m_vecfEndSpeed, m_vecfAwardStSpeed, m_vecfAwardEdSpeed, m_fRunSpeed,
         m_fRunSpeedAward)

 protected:
  void onCreate() override;
  void onUpdate() override { m_runLightMgr.update(Clock::real()); }
  virtual void onStep(int lamp) = 0;
  virtual void onSlowing() = 0;

  void run(int lamps, int startIndex, bool isAward, bool isWayRev = false);
  Routine restOn(int lamp);
  void announceStop();  // voices wait until that sound is over

  RunLightMgr m_runLightMgr;
  bool m_isAwardSpin = false;
};

}  // namespace lamp_ring
