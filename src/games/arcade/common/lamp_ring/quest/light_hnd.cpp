/*
 * Paints one lamp by the alpha of its dark cover and the depth of its panel, and makes it a
 * pulsing result and back. A door plays its opening before it flashes like the others.
 */
#include "games/arcade/common/lamp_ring/quest/light_hnd.h"

#include "engine/motion/clips.h"
#include "games/arcade/common/lamp_ring/panel/showing.h"

REGISTER_COMPONENT(lamp_ring::LightHnd)
REGISTER_COMPONENT(lamp_ring::LightDoorHnd)

namespace lamp_ring {

void LightHnd::setLightLv(float level) {
  constexpr int kDim = 1, kLit = 11, kPulsing = 21;
  m_sptAlphaLight->color.a = level;
  m_panel->depth = m_twnScale.running() ? kPulsing : level == 0 ? kLit : kDim;
}

void LightHnd::setLightLvAndInit(float level) {
  // The pulse must end before setLightLv, which chooses the depth by whether it is running.
  m_twnScale.kill();
  object().setScale(evenly(1));
  m_goShine->setActive(true);
  m_goResult->setActive(false);
  setLightLv(level);
}

void LightHnd::showIsResult() {
  constexpr float kPulse = 1.2f, kPulseTime = 0.4f;
  m_goShine->setActive(false);
  m_goResult->setActive(true);
  // A lamp that is already a result keeps its pulse instead of starting it afresh.
  if (!m_twnScale.running()) m_twnScale = grow(object(), 1, kPulse, kPulseTime).loops(-1, true);
  setLightLv(0);
}

Routine LightHnd::showHit(int flashTurn) {
  constexpr double kFirst = 0.1, kEvery = 0.15;
  // Three turns are six ticks, dark first and lit last, so the lamp ends lit.
  for (int tick = 0; tick < 2 * flashTurn; ++tick) {
    co_await seconds(tick == 0 ? kFirst : kEvery);
    setLightLv(tick % 2 == 0 ? 1 : 0);
  }
}

Routine LightDoorHnd::showHit(int flashTurn) {
  const Ref<Clips> opening = m_goResult->get<Clips>();
  m_goResult->setActive(true);
  opening->play();
  while (opening->playing()) co_await frame();
  co_await LightHnd::showHit(flashTurn);
}

}  // namespace lamp_ring
