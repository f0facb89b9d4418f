/*
 * Lights the dial and moves its light. Each lamp keeps one brightness that colours its pictures,
 * its small light and its depth, and the dial works only through the lamps' own methods. A spin
 * puts every lamp out, waves the flag unless it runs backwards, revs twice and then hands over to
 * the inherited run, which reports back through onStep() and onSlowing(). StopSpin() and
 * awardRun() wait for that run to rest, so StartSpin() has to come first: it sets the direction
 * that later award runs reuse.
 */
#include "games/arcade/plovett/lights.h"

#include "games/arcade/common/lamp_ring/panel/showing.h"

REGISTER_COMPONENT(Pvt_LightHnd)
REGISTER_COMPONENT(Pvt_MerryLightHnd)
REGISTER_COMPONENT(Pvt_SampleLightEffect)

namespace {

// Brightness of an unlit lamp. It must stay below 1, as setBrightness() divides by what is left
// above it.
constexpr float minColorLv = 0.2f;

}  // namespace

// --- a lamp

void Pvt_LightHnd::setBrightness(float v) {
  constexpr int kUnlit = 1, kLit = 11;
  m_sptBg->color = m_sptPeople->color = {v, v, v};
  // Stretches the range above the minimum to 0 to 1: brightness 0.2 gives alpha 0, 0.6 gives 0.5
  // and 1 gives 1.
  m_sptMiniLight->color.a = (v - minColorLv) / (1 - minColorLv);
  // A fading lamp keeps the lit depth until it has reached the minimum.
  m_panel->depth = v > minColorLv ? kLit : kUnlit;
}

void Pvt_LightHnd::init(bool bLight) {
  // A fade still running would overwrite the brightness set below.
  m_fading.kill();
  // The pulse of a result repeats, and light() leaves it alone, so it has to be ended here.
  tween::killOn(m_sptOutLight);
  m_sptOutLight->color.a = 0;
  setBrightness(bLight ? 1 : minColorLv);
}

void Pvt_LightHnd::light() {
  m_fading.kill();
  setBrightness(1);
}

void Pvt_LightHnd::flash() {
  constexpr float kAfterglow = 0.2f;
  light();
  // Kept in a member so that the next light() or init() can stop the fade halfway.
  m_fading = tween::value(*this, 1, minColorLv, kAfterglow, {this, &Pvt_LightHnd::setBrightness}).ease(Ease::Linear);
}

void Pvt_LightHnd::showIsResult(bool pulses) {
  constexpr float kPulseTime = 0.4f;
  light();
  if (!pulses) return;
  m_sptOutLight->color.a = 0;
  lamp_ring::fadeTo(m_sptOutLight, 1, kPulseTime).loops(-1, true);
}

void Pvt_LightHnd::sparkle(Color colour) {
  m_sparks->color = colour;
  m_sparks->play();
}

// --- the dial

Pvt_LightHnd& Pvt_MerryLightHnd::lampAt(int position) const {
  // Position -1 gives the last lamp and kLamps gives lamp 0. Below -kLamps the sum is negative,
  // and the cast would turn it into an unrelated lamp.
  return *m_vecLightHnd[size_t(position + lamp_ring::kLamps) % lamp_ring::kLamps];
}

void Pvt_MerryLightHnd::init() {
  m_runLightMgr.clear();
  for (const Ref<Pvt_LightHnd>& lamp : m_vecLightHnd) lamp->init(true);
  m_animeOfGirlAndFlag->color.a = 0;
}

void Pvt_MerryLightHnd::showPreResult(const lamp_ring::HistoryItem& round) {
  for (int i = 0; i < lamp_ring::kLamps; ++i) round.wasLit(i) ? lampAt(i).showIsResult() : lampAt(i).init(false);
}

void Pvt_MerryLightHnd::showResult(int position) {
  showPreResult({});
  lampAt(position).showIsResult();
}

void Pvt_MerryLightHnd::showCircleLight(bool isSpecial) {
  m_goCircleLightNormal->setActive(!isSpecial);
  m_goCircleLightSpecial->setActive(isSpecial);
}

Routine Pvt_MerryLightHnd::StartSpin(int startIndex, const lamp_ring::PrizeInfo& prize) {
  m_iStartIndex = startIndex;
  m_bIsWayRev = prize.isSpecial();
  // Reads the first item, so the prize must have at least one lamp.
  m_lapSound = prize.m_vecPrizeItemList[0].m_cSymbolPeople == 1 ? "NOR_SE_LIGHT_RUN2" : "NOR_SE_LIGHT_RUN";
  m_runLightMgr.clear();
  showPreResult({});
  showCircleLight(m_bIsWayRev);
  lampAt(startIndex).light();
  co_await waveOff();
  SndMgr->Play("NOR_VOICE_STOP_BET");
  co_await seconds(0.3);
  SndMgr->Play("NOR_SE_LIGHT_START");
  co_await rev(2);
  co_await rev(4);
  // Returns without waiting for the light to stop; StopSpin() does that.
  run(lamp_ring::kLamps, startIndex, false, m_bIsWayRev);
}

// A run backwards has no starter, but waits as long.
Routine Pvt_MerryLightHnd::waveOff() {
  static constexpr float kPause = 0.5f;
  // The callback below holds its own copy of this reference, so it needs nothing from the dial
  // when the flag animation ends.
  const Ref<Skeleton> starter = m_animeOfGirlAndFlag;
  if (!m_bIsWayRev) {
    starter->play(0, "idle", true);
    lamp_ring::fadeTo(starter, 1, kPause);
  }
  co_await seconds(kPause);
  if (!m_bIsWayRev) {
    SndMgr->Play("NOR_SE_READY");
    starter->play(0, "flag", false).done.set([starter] { lamp_ring::fadeTo(starter, 0, kPause); });
  }
  co_await seconds(SndMgr->sound("NOR_SE_READY")->length + kPause);
}

// The light darts ahead and comes back, as an engine does before the start.
Routine Pvt_MerryLightHnd::rev(int lamps) {
  constexpr double kStep = 0.01;
  const int way = m_bIsWayRev ? -1 : 1;
  co_await seconds(kStep);
  for (int i = 0; i < lamps; ++i) {
    co_await seconds(kStep);
    lampAt(m_iStartIndex + way * i).light();
  }
  co_await seconds(kStep);
  // Goes one lamp further than the loop above and stops before the start lamp. From lamp 5
  // forwards, rev(2) lights 5 and 6, then puts out 7 and 6, and 5 stays lit.
  for (int i = lamps; i > 0; --i) {
    co_await seconds(kStep);
    lampAt(m_iStartIndex + way * i).init(false);
  }
}

Routine Pvt_MerryLightHnd::StopSpin(int endIndex, int baccarat) {
  static constexpr int kSymbolOf[] = {3, 1, 2};
  // The check also guards the table index: 0 gives symbol 3, 1 gives 1 and 2 gives 2. Without a
  // result the reel is cleared.
  lamp_ring::isBaccarat(baccarat) ? m_wheelHnd_Bar->StopSpin(kSymbolOf[baccarat]) : m_wheelHnd_Bar->clear();
  co_await restOn(endIndex);
  announceStop();
}

Routine Pvt_MerryLightHnd::awardRun(int from, int to) {
  // Lets onStep() recognise the lamp from which this run sets off.
  m_beginCall = false;
  run(lamp_ring::kLamps, from, true, m_bIsWayRev);
  co_await restOn(to);
  SndMgr->Play("NOR_SE_WIN_HIT");
  co_await seconds(0.5);
  lampAt(to).showIsResult();
}

void Pvt_MerryLightHnd::onSlowing() {
  if (!m_isAwardSpin) SndMgr->Play("NOR_SE_LIGHT_STOPING");
}

void Pvt_MerryLightHnd::onStep(int lamp) {
  using Light = RunLightMgr;
  const bool hasWon = m_runLightMgr.hasStoppedOn(lamp);
  // At speed each lamp flashes and fades by itself, which makes the trail. Once the light is
  // stopping, or on a lamp that has already won, the code below keeps the current lamp lit and
  // fades the one behind.
  if (!hasWon && m_runLightMgr.status() != Light::STOPPING) {
    lampAt(lamp).flash();
    if (!m_isAwardSpin && lamp == m_iStartIndex && m_runLightMgr.status() == Light::LOOP) SndMgr->Play(m_lapSound);
    return;
  }
  const int behind = m_runLightMgr.lampAhead(lamp, -1);
  // True once per award run, on the first lamp already won. The exchange happens only when hasWon
  // is true, so other lamps don't use it up.
  const bool setsOff = hasWon && !std::exchange(m_beginCall, true);
  lampAt(lamp).light();
  // Lamps that have won stay lit, and when the run sets off there is no trail to fade.
  if (!setsOff && !m_runLightMgr.hasStoppedOn(behind)) lampAt(behind).flash();
}

// --- decoration

void Pvt_SampleLightEffect::onStart() {
  constexpr double rateTime = 0.1;
  invoke({this, &Pvt_SampleLightEffect::change}, rateTime, rateTime);
}

void Pvt_SampleLightEffect::change() {
  if (m_effect == BG_MINILIGHT) {
    // Moves one picture up or down, and at either end may stay where it is. The picture list must
    // not be empty, or the clamp's upper bound would fall below its lower one.
    randomLight = std::clamp(randomLight + 2 * Random::global().range(0, 2) - 1, 0, int(m_vecPicture.size()) - 1);
    object().get<Image>()->picture = m_vecPicture.at(size_t(randomLight));
  } else if (m_effect == SPAW_LIGHT_SABER) {
    // Walks through four mirrored poses: 0 is plain, 1 turns about y, 2 about z and 3 about both.
    object().setAngles({0, float(randomLight % 2 * 180), float(randomLight / 2 * 180)});
    randomLight = (randomLight + 1) % 4;
  }
}
