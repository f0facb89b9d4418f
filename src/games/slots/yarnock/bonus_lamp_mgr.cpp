/*
 * Draws a light with a tail running round the ring and stops it on a lamp of the chosen symbol.
 * m_run keeps the time, driven from onUpdate, and calls back at each step and when slowing begins.
 * StartSpin must come before StopSpin, which ends when m_run is at rest.
 */
#include "games/slots/yarnock/bonus_lamp_mgr.h"

REGISTER_COMPONENT(YrnK_BonusLampMgr)

using yarnock::BonusSymbol;
using yarnock::kLamps;

constexpr int kLongestTail = 20;
constexpr float kDark = 0.8f;

void YrnK_BonusLampMgr::onCreate() {
  m_run.stepped.add({this, &YrnK_BonusLampMgr::step});
  m_run.slows.add({this, [this] {
    cancelInvoke({this, &YrnK_BonusLampMgr::tick});
    // From here the tail loses one lamp per step, down to the head alone.
    m_iCurrTailLen = int(m_vecfEndSpeed.size());
    m_slowSteps = 0;
  }});
}

void YrnK_BonusLampMgr::onDisable() {
  m_run.clear();
  // The ticking repeats by itself and would otherwise go on after the light is gone.
  cancelInvoke({this, &YrnK_BonusLampMgr::tick});
}

void YrnK_BonusLampMgr::LampAllInit() {
  for (const Ref<Object>& lamp : m_vecLamp) {
    lamp->get<ScaleTween>()->setEnabled(false);
    lamp->setScale({1, 1, 1});
    lamp->find("Shade")->get<Widget>()->color.a = 0;
  }
}

void YrnK_BonusLampMgr::LampScaling(int index) {
  Object& lamp = *m_vecLamp.at(size_t(index));
  lamp.setIndex(-1);
  lamp.get<ScaleTween>()->reset();
  lamp.get<ScaleTween>()->play();
}

void YrnK_BonusLampMgr::StartSpin() {
  for (const Ref<Object>& lamp : m_vecLamp) {
    // The pulse may be halted at any size, so the scale is put back by hand.
    lamp->get<ScaleTween>()->setEnabled(false);
    lamp->setScale({1, 1, 1});
  }
  m_iCurrTailLen = 1;
  m_run.StartSpin(kLamps, m_iLightIndex, {m_vecfStartSpeed, m_fRunSpeed, m_vecfEndSpeed}, false, Clock::now());
}

Routine YrnK_BonusLampMgr::StopSpin(BonusSymbol symbol) {
  const std::vector<int> lamps = yarnock::lampsOf(symbol);
  m_symbol = symbol;
  m_iStopLoc = lamps.at(size_t(Random::global().range(0, int32_t(lamps.size()))));
  m_run.StopSpin(m_iStopLoc);
  co_await until({this, [this] { return m_run.status() == RunLightMgr::NONE; }});
}

void YrnK_BonusLampMgr::step(int lamp) {
  constexpr double kTickTime = 0.05;
  m_iLightIndex = (lamp + 1) % kLamps;
  if (m_run.status() != RunLightMgr::STOPPING) {
    _showLight(lamp, 1);
    m_iCurrTailLen = std::min(m_iCurrTailLen + 1, kLongestTail);
    // The first steps tick one by one, then a timer takes over. With three start speeds, steps 1
    // and 2 tick themselves and step 3 starts the timer.
    if (m_iCurrTailLen <= int(m_vecfStartSpeed.size()))
      tick();
    else if (m_iCurrTailLen == int(m_vecfStartSpeed.size()) + 1)
      invoke({this, &YrnK_BonusLampMgr::tick}, 0.01, kTickTime);
    return;
  }
  // Grows from 1 to 1.75 to 2.5 over the first three slow steps.
  _showLight(lamp, (1.5f * float(m_slowSteps) + 2) * 0.5f);
  m_iCurrTailLen = std::max(m_iCurrTailLen - 1, 1);
  if (++m_slowSteps < int(m_vecfEndSpeed.size())) return tick();
  SndMgr->Play(m_symbol == BonusSymbol::EXIT          ? "MarioStop"
               : m_symbol == BonusSymbol::ULTRA_SKILL ? "MarioStop3"
                                                      : "MarioStop2");
}

// The tail grows darker by its length, and the faster the slower the light is.
void YrnK_BonusLampMgr::_showLight(int head, float change) {
  constexpr float kStep = 0.05f;
  for (int lamp = 0; lamp < kLamps; ++lamp) {
    // Counted backwards round the ring: with the head on lamp 1, the last lamp is 2 behind.
    const int behind = (head - lamp + kLamps) % kLamps;
    const float darkness = behind < m_iCurrTailLen ? std::min(kStep * float(behind), kDark) : kDark;
    m_vecLamp[size_t(lamp)]->find("Shade")->get<Widget>()->color.a = std::min(darkness * change, kDark);
  }
}
