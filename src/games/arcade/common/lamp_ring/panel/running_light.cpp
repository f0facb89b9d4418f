/*
 * Ties a lamp runner to the painting of a ring: its steps and its slowing down come back as the
 * calls that a derived ring fills in.
 */
#include "games/arcade/common/lamp_ring/panel/running_light.h"

namespace lamp_ring {

// A ring that overrides this must call it too, or the runner's steps never reach it.
void RunningLight::onCreate() {
  m_runLightMgr.stepped.set({this, &RunningLight::onStep});
  m_runLightMgr.slows.set({this, &RunningLight::onSlowing});
}

void RunningLight::run(int lamps, int startIndex, bool isAward, bool isWayRev) {
  using Speeds = RunLightMgr::Speeds;
  m_isAwardSpin = isAward;
  m_runLightMgr.StartSpin(lamps, startIndex,
                          isAward ? Speeds{m_vecfAwardStSpeed, m_fRunSpeedAward, m_vecfAwardEdSpeed}
                                  : Speeds{m_vecfStartSpeed, m_fRunSpeed, m_vecfEndSpeed},
                          isWayRev, Clock::real());
}

// Ends when the runner is at NONE again, which needs onUpdate to go on driving it.
Routine RunningLight::restOn(int lamp) {
  m_runLightMgr.StopSpin(lamp);
  while (m_runLightMgr.status() != RunLightMgr::NONE) co_await frame();
}

void RunningLight::announceStop() {
  const Ref<Sound> stop = SndMgr->sound("NOR_SE_LIGHT_STOP");
  SndMgr->Play(stop);
  SndMgr->setWaitPlayTime(stop->length);
}

}  // namespace lamp_ring
