/*
 * Moves the light round the ring. m_run calls step as it goes, and step carries light, shade and
 * sound from the old lamp to the new one. The run method sets it off at full speed, and stopOn
 * brakes it onto a lamp with the given symbol. m_NowLampIndex keeps the place between turns, so
 * the next run goes on from there.
 */
#include "games/slots/aubrith/bonus_lamps.h"

#include <algorithm>

#include "games/slots/aubrith/rules/ring.h"

REGISTER_COMPONENT(AUBonusLampGroupCtrl)

constexpr float kDark = 0.5f;

// Seconds before each of the last steps.
static const std::vector<float> kBrake{0.01f, 0.02f, 0.04f, 0.06f, 0.09f, 0.12f, 0.16f, 0.2f, 0.25f, 0.3f, 0.42f};

void AUBonusLampGroupCtrl::onCreate() { m_run.stepped.add({this, &AUBonusLampGroupCtrl::step}); }

void AUBonusLampGroupCtrl::init(int32_t town) {
  m_run.clear();
  m_NowLampIndex = 0;
  for (const Ref<Object>& lamp : goLampGroup) {
    const Ref<Widget> shade = lamp->find("Shade")->get<Widget>();
    tween::killOn(shade);
    shade->color.a = 0;
    lamp->find("Odds")->setActive(false);
    lamp->find("Light")->setActive(lamp == goLampGroup[0]);
  }
  setTown(town);
  pulse(0);
}

void AUBonusLampGroupCtrl::pulse(int lamp) {
  for (int i = 0; i < int(goLampGroup.size()); ++i) {
    ComponentTween& swing = *goLampGroup[size_t(i)]->get<ScaleTween>();
    swing.setEnabled(i == lamp);
    // A swing switched off halfway would leave the lamp at an odd size. A lamp of -1 matches none,
    // so the whole ring rests.
    if (i != lamp) goLampGroup[size_t(i)]->setScale({1, 1, 1});
  }
}

void AUBonusLampGroupCtrl::darken(int lamp, float secs) {
  const Ref<Widget> shade = goLampGroup[size_t(lamp)]->find("Shade")->get<Widget>();
  tween::killOn(shade);
  shade->color.a = 0;
  if (secs > 0) tween::fade(shade, kDark, secs);
}

// One lamp a frame, for three seconds at least.
Routine AUBonusLampGroupCtrl::run() {
  constexpr double kRunTime = 3.25;
  constexpr float kFadeTime = 0.08f;
  pulse(-1);
  // The lit lamp is left out here; it darkens when step leaves it.
  for (int lamp = 0; lamp < int(goLampGroup.size()); ++lamp)
    if (lamp != m_NowLampIndex) darken(lamp, kFadeTime);
  m_slowSteps = 0;
  const int lamps = int(goLampGroup.size());
  m_run.StartSpin(lamps, (m_NowLampIndex + 1) % lamps, {{0.25f}, 0.014f, kBrake}, false, Clock::now());
  co_await seconds(kRunTime);
}

Routine AUBonusLampGroupCtrl::stopOn(int32_t bonusSymbol) {
  const std::vector<int> lamps = aubrith::lampsOf(bonusSymbol);
  // The symbol is already settled, so the choice among its lamps is only for show.
  m_run.StopSpin(lamps.at(size_t(Random::global().range(0, int32_t(lamps.size())))));
  co_await until({this, [this] { return m_run.status() == RunLightMgr::NONE; }});
  co_await seconds(0.25);
  pulse(m_NowLampIndex);
}

void AUBonusLampGroupCtrl::step(int lamp) {
  constexpr float kFadeTime = 0.08f;
  const bool isSlow = m_run.status() == RunLightMgr::STOPPING;
  if (isSlow) ++m_slowSteps;
  darken(m_NowLampIndex, kFadeTime);
  goLampGroup[size_t(m_NowLampIndex)]->find("Light")->setActive(false);
  m_NowLampIndex = lamp;
  goLampGroup[size_t(lamp)]->find("Light")->setActive(true);
  // At full speed the lamp starts clear and darkens at once, which leaves a trail. While braking
  // it stays clear until the light leaves, so the last one remains clear.
  darken(lamp, isSlow ? 0 : kFadeTime);
  // At full speed only even lamps sound. kBrake has 11 entries, so the eleventh braking step plays
  // the stop sound.
  if (isSlow || lamp % 2 == 0) SndMgr->Play(m_slowSteps == kBrake.size() ? "BonusMoveStepStop" : "BonusMoveStepSnd");
}

void AUBonusLampGroupCtrl::showHitNormalOdds() {
  Object& odds = *goLampGroup[size_t(m_NowLampIndex)]->find("Odds");
  odds.setActive(false);
  odds.setActive(true);
}

void AUBonusLampGroupCtrl::setTown(int32_t town) {
  // Held within the pictures there are: with ten of them, town 10 still shows index 9 and a
  // negative town shows index 0. The list must not be empty.
  const size_t picture = std::min(size_t(std::max(town, 0)), m_vecTown.size() - 1);
  for (const int lamp : aubrith::lampsOf(FeverProtocol::BONUS_SYMBOL_NEXT))
    goLampGroup[size_t(lamp)]->find("Picture")->get<Image>()->picture = m_vecTown[picture];
}

void AUBonusLampGroupCtrl::showChangeStageImage(int32_t town) {
  constexpr float kHalf = 0.3f;
  pulse(-1);
  for (const int lamp : aubrith::lampsOf(FeverProtocol::BONUS_SYMBOL_NEXT)) {
    const Ref<Object> picture = goLampGroup[size_t(lamp)]->find("Picture");
    darken(lamp, 0);
    // The picture shrinks, changes at its smallest and grows back, 0.6 seconds in all, within the
    // 0.83 that nextStage waits after calling this.
    Sequence()
        .then(tween::scale(picture, {0.1f, 0.1f, 1}, kHalf).ease(Ease::Linear))
        .call({this, [this, town] {
      setTown(town);
    }}).then(tween::scale(picture, {1, 1, 1}, kHalf).ease(Ease::Linear));
  }
}
