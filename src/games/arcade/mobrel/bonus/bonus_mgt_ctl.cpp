/*
 * Moves a light round the monkeys, first as a lead-in that ends in blinking and then as the game
 * itself. PlayBonus() advances m_run frame by frame through move(), which redraws the monkeys from
 * the lamp it has reached. The countdown or a STOP press ends the free running, and the answer to
 * the bonus request then says where the light has to land.
 */
#include "games/arcade/mobrel/bonus/bonus_mgt_ctl.h"

#include "games/arcade/mobrel/table/sounds.h"

REGISTER_COMPONENT(mobrel::BonusMgtCtl)

namespace mobrel {

using Bar = PXBtnBarCtl;

void BonusMgtCtl::Reset() {
  stopAll();
  beat(false);
  m_countDownBar->setActive(false);
  showAll(DARK);
}

void BonusMgtCtl::show(size_t monkey, Look look) {
  constexpr float kDark = 0.42f;
  m_monkeys[monkey]->tint = look == DARK ? Color{kDark, kDark, kDark, 1} : Color{};
  m_lights[monkey]->setActive(look == LIGHT);
}

void BonusMgtCtl::showAll(Look look) {
  for (size_t monkey = 0; monkey < kBonusMonkeys; ++monkey) show(monkey, look);
}

void BonusMgtCtl::showHead(Look look) {
  showAll(NORMAL);
  show(size_t(m_run.lamp()), look);
}

// --- before the game

Routine BonusMgtCtl::FlashContainer() {
  for (int lap = 0; lap < bonusFlashContainerCounts; ++lap) {
    // The first lap starts dark and leaves each monkey normal once the light has passed; later
    // laps start with all of them normal.
    showAll(lap == 0 ? DARK : NORMAL);
    for (size_t monkey = 0; monkey < kBonusMonkeys; ++monkey) {
      m_monkeys[monkey]->object().setScale({bonusFalshMonkeyScale, bonusFalshMonkeyScale, 1});
      show(monkey, LIGHT);
      co_await seconds(bonusFlashNextMonkeyTime);
      show(monkey, NORMAL);
      m_monkeys[monkey]->object().setScale({1, 1, 1});
    }
    co_await seconds(bonusFlashNextMonkeyTime);
  }
  blink(true);
}

void BonusMgtCtl::blink(bool be) {
  // Stopping first keeps a second blink(true) from leaving two loops that both set the looks.
  m_blinking.stop();
  if (be) m_blinking = start(blinking());
}

Routine BonusMgtCtl::blinking() {
  for (Look look = LIGHT;; look = look == LIGHT ? NORMAL : LIGHT) {
    showAll(look);
    co_await seconds(bonusMonkeyFlash2Duration);
  }
}

void BonusMgtCtl::beat(bool be) {
  constexpr float kBeat = 0.25f, kLarge = 1.06f;
  // The enlarging tween loops without end, so it must be killed before the scale can go back to 1.
  tween::killOn(m_monkeyContainer);
  if (be) {
    tween::scale(m_monkeyContainer, {kLarge, kLarge, 1}, kBeat).ease(Ease::InOutSine).loops(-1, true);
  } else {
    tween::scale(m_monkeyContainer, {1, 1, 1}, bonusMonkeyHeartBeatRecoverTime);
  }
}

// --- the game

void BonusMgtCtl::move() {
  m_run.update(Clock::dt());
  showHead(LIGHT);
}

Routine BonusMgtCtl::countDown() {
  m_countDownBar->setActive(true);
  m_countDown->fill = 1;
  co_await tween::fill(m_countDown, 0, bonusAutoStopTime).ease(Ease::Linear);
}

Routine BonusMgtCtl::PlayBonus() {
  blink(false);
  sounds::repeat("SD_Taisloop");
  beat(true);
  m_run.play(m_pace, 0);
  bar->pressed();
  bar->SetBtnStates(Bar::STATE_BONUS_STOP_ENABLE);
  const eng::Run time = start(countDown());
  while (time.running() && bar->pressed() != Bar::STOP) {
    co_await frame();
    move();
  }
  bar->SetBtnStates(Bar::STATE_BONUS_STOP_DISABLED);
  tween::killOn(m_countDown);
  // The light keeps moving while the answer is on its way, so the wait does not show as a
  // standstill.
  const eng::Run request = app->start(app->requestBonus());
  while (request.running()) {
    co_await frame();
    move();
  }

  const int landing = landingOn(app->m_bonusAck->m_bHitPosition);
  // A negative landing falls back to 1, so the run is given a lamp to stop on in that case too.
  m_run.stopOn(landing < 0 ? 1 : landing, false);
  while (m_run.running()) {
    co_await frame();
    // Both values are read before move() so that its changes show: the heartbeat ends in the frame
    // that turns the state to Stop, and while stopping SD_008 is asked for only when the lamp has
    // changed.
    const int before = m_run.lamp();
    const bool wasStopping = m_run.state() == RingRun::Stop;
    move();
    if (m_run.state() != RingRun::Stop) continue;
    if (!wasStopping) beat(false);
    if (m_run.lamp() != before) sounds::playUnlessHeard("SD_008");
  }
  sounds::endRepeat("SD_Taisloop");
  sounds::play("SD_029");
  const bool isHit = app->m_bonusAck->m_bHitBonus == 1;
  if (isHit) invoke({this, [] { sounds::play("SD_019"); }}, delayPlayWinBonusSoundTime);
  for (int flash = 0; flash < bonusFlashCounts; ++flash) {
    // Even flashes are NORMAL and odd ones LIGHT, so the default count of 10 ends with flash 9 and
    // leaves the head lit; an odd count would leave it unlit.
    showHead(flash % 2 == 0 ? NORMAL : LIGHT);
    co_await seconds(bonusFlashHeadTime);
  }
  m_countDownBar->setActive(false);
  if (isHit) co_return;
  sounds::play("SD_SeleM");
  sounds::play("SD_018");
}

void BonusMgtCtl::RecoverBonusFocusMonkey(int monkey) {
  showAll(NORMAL);
  if (monkey >= 0 && monkey < kBonusMonkeys) show(size_t(monkey), LIGHT);
}

}  // namespace mobrel
