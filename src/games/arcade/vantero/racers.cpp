/*
 * Puts a planned race on screen. _Wait is the whole course: it fires started, lets climb copy the
 * heights of a Race in fixed steps, fires crossed, then raises the two flags that others poll.
 * Speed mode skips the climb and sets the final heights at once. A strike takes one monkey out of
 * the copying until MonkeyInit.
 */
#include "games/arcade/vantero/racers.h"

REGISTER_COMPONENT(VTPLUS_MonkeyAnimMgr)
REGISTER_COMPONENT(VTPLUS_MonKeyControl)

void VTPLUS_MonkeyAnimMgr::_SetAnim(State state, bool m_bisPlay) {
  // Not playing still sets the animation, but from a clean pose and at speed 0, so the figure
  // stands still.
  if (!m_bisPlay) m_uiaCtr->clear(), m_uiaCtr->resetPose();
  m_uiaCtr->speed = m_bisPlay ? 1 : 0;
  m_uiaCtr->play(0, m_vecMonkeyAnim[state], true);
}

void VTPLUS_MonKeyControl::StartGame(size_t iFirst, size_t iSecond, bool isSpeedMode) {
  start(_Wait(iFirst, iSecond, isSpeedMode));
}

Routine VTPLUS_MonKeyControl::_Wait(size_t iFirst, size_t iSecond, bool isSpeedMode) {
  if (!isSpeedMode) co_await seconds(2);
  started();
  if (isSpeedMode) {
    co_await fixedStep();
    placeAtFinish(iFirst, iSecond);
  } else {
    co_await climb(vantero::Race::inOrder(iFirst, iSecond, Random::global()));
  }
  crossed();
  m_AudioManager->playSoundLocal(climb::AudioManager::kEvents, "RaceFinishWin", 0.5f);
  for (const auto& monkey : m_Monkey) monkey->stop();
  m_bisEnd = true;
  co_await seconds(2);
  m_AudioManager->playBGMLocal(4);
  co_await seconds(3);
  m_bisFinish = true;
}

Routine VTPLUS_MonKeyControl::climb(vantero::Race race) {
  for (float m_CameraPosY = 0; !race.isFinished();) {
    co_await fixedStep();
    race.step();
    std::array<float, climb::kMonkeys> shown{};
    // Read before the monkeys are moved, as Race::step does for its own camera.
    for (size_t i = 0; i < shown.size(); ++i) shown[i] = place(i).y;
    view(m_CameraPosY = vantero::Race::followLeaders(m_CameraPosY, shown));
    // After a strike two steps pass without movement, the second dropping the victim. The race
    // itself goes on, so the others catch up in the next step.
    if (m_fallSteps > 0 && !race.isFinished()) {
      if (--m_fallSteps == 0) drop(*m_iMonkeyBeAttacked);
      continue;
    }
    for (size_t i = 0; i < m_Monkey.size(); ++i)
      if (i != m_iMonkeyBeAttacked) put(i, race.height(i));
  }
}

void VTPLUS_MonKeyControl::drop(size_t monkey) {
  constexpr float kDrop = 10 * 0.02f;
  m_AudioManager->playSoundLocal(climb::AudioManager::kButtons, "Monkey_Drop", 0.5f);
  put(monkey, place(monkey).y - kDrop);
}

void VTPLUS_MonKeyControl::placeAtFinish(size_t iFirst, size_t iSecond) {
  // The others stand at 3450 or lower, always under the second's 3550.
  for (size_t i = 0; i < m_Monkey.size(); ++i)
    put(i, i == iFirst ? 3600 : i == iSecond ? 3550 : float(3500 - 50 * Random::global().range(1, 6)));
}

void VTPLUS_MonKeyControl::showTop() { view(3490); }

void VTPLUS_MonKeyControl::setAnims(VTPLUS_MonkeyAnimMgr::State state) {
  // A late call would set the speed back to 1 and wake figures that have been stopped.
  if (m_bisEnd) return;
  for (const auto& monkey : m_Monkey) monkey->_SetAnim(state);
}

void VTPLUS_MonKeyControl::strike(size_t monkey) {
  m_iMonkeyBeAttacked = monkey;
  m_fallSteps = 2;
  m_Monkey.at(monkey)->_SetAnim(VTPLUS_MonkeyAnimMgr::kHit);
}

void VTPLUS_MonKeyControl::MonkeyInit() {
  // A climb still running would go on moving monkeys that are put back below.
  stopAll();
  m_bisEnd = m_bisFinish = false;
  m_iMonkeyBeAttacked.reset();
  m_fallSteps = 0;
  view(0);
  for (size_t i = 0; i < m_Monkey.size(); ++i) {
    put(i, vantero::Race::kStartHeight);
    m_Monkey[i]->_SetAnim(VTPLUS_MonkeyAnimMgr::kWaits, false);
  }
}

void VTPLUS_MonKeyControl::put(size_t monkey, float height) {
  m_Monkey[monkey]->object().setPos({place(monkey).x, height});
}

void VTPLUS_MonKeyControl::view(float height) {
  // The world sinks as the view climbs, the background by its share: at 3490 and 0.1 they move
  // 3490 and 349.
  m_goWorld->setPos({0, -height});
  m_goFar->setPos({0, -height * m_fFarShare});
}
