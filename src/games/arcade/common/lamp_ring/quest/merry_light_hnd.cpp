/*
 * Paints the light that runs round the ring, a bright head with a fading tail, while a baccarat
 * sign changes with the steps of the main run. StartSpin, StopSpin and flash follow one another in
 * a round, and awardRun then takes the light on to a further prize. Positions leave out the doors
 * and are converted to ring indexes, but StopSpin takes a ring index, so that the light can also
 * stop on a door.
 */
#include "games/arcade/common/lamp_ring/quest/merry_light_hnd.h"

#include "games/arcade/common/lamp_ring/panel/showing.h"

REGISTER_COMPONENT(lamp_ring::BaccaratHnd)
REGISTER_COMPONENT(lamp_ring::MerryLightHnd)

namespace lamp_ring {
namespace {

constexpr int kSigns = 3, kLongestTail = 10;

}  // namespace

void BaccaratHnd::clear() {
  m_iIndex = SYMBOL_BACCARAT_BANKER;
  m_spt->object().setActive(false);
}

void BaccaratHnd::runUpdate() {
  constexpr float DEF_SHOW_TIME = 0.3f;
  if (!m_spt->object().activeSelf()) {
    m_spt->object().setActive(true);
    m_spt->color.a = 0;
    fadeTo(m_spt, 1, DEF_SHOW_TIME);
  }
  stopUpdate(std::exchange(m_iIndex, (m_iIndex + 1) % kSigns));
}

void BaccaratHnd::stopUpdate(int outcome) { showPicture(*m_spt, numbered(emblems->m_vecBaccarat, outcome, 0)); }

int MerryLightHnd::getRealLightIndex(int position) const {
  // The doors must be listed in ascending order. With doors at 0 and 5, position 3 becomes 4,
  // while position 4 becomes 5 and then 6.
  for (const int door : m_vecDoorIndex) position += position >= door;
  return position;
}

void MerryLightHnd::setAll(float level) {
  for (const Ref<LightHnd>& lamp : m_vecLightHnd) lamp->setLightLvAndInit(level);
}

void MerryLightHnd::init() {
  m_runLightMgr.clear();
  setAll(0);
}

void MerryLightHnd::showPreResult(const HistoryItem& round) {
  for (int position = 0; position < kLamps; ++position)
    if (round.wasLit(position)) lampAt(position).showIsResult();
}

void MerryLightHnd::showResult(int position) {
  setAll(1);
  lampAt(position).showIsResult();
}

void MerryLightHnd::StartSpin(int position) {
  m_runLightMgr.clear();
  setAll(1);
  begin(getRealLightIndex(position), false);
}

void MerryLightHnd::begin(int index, bool isAward) {
  m_iCurrTailLen = 1;
  m_vecLightHnd.at(size_t(index))->setLightLv(0);
  run(int(m_vecLightHnd.size()), index, isAward);
}

Routine MerryLightHnd::StopSpin(int index, int baccarat) {
  const int slowSteps = int(m_vecfEndSpeed.size());
  // The sign moves on by one with each slow step, so it starts as far back as makes the last step
  // show the outcome. For outcome 2 and four slow steps it starts at 2 and goes 2, 0, 1, 2.
  m_iBaccaratID = isBaccarat(baccarat) ? (baccarat + 1 + kSigns - slowSteps % kSigns) % kSigns : SYMBOL_BACCARAT_NONE;
  co_await restOn(index);
  announceStop();
}

Routine MerryLightHnd::flash(int position, int flashTurn, float waitFlashTime) {
  co_await seconds(waitFlashTime);
  co_await lampAt(position).showHit(flashTurn);
  lampAt(position).showIsResult();
}

Routine MerryLightHnd::awardRun(int from, int to) {
  constexpr double kRest = 0.5;
  // Unlike StartSpin, this does not darken the ring first, so the lamps won before can stay lit.
  begin(getRealLightIndex(from), true);
  co_await restOn(getRealLightIndex(to));
  SndMgr->Play("NOR_SE_WIN_STOP");
  co_await seconds(kRest);
  lampAt(to).showIsResult();
}

void MerryLightHnd::onSlowing() {
  constexpr float kTailShare = 0.6f;
  const size_t slowSteps = (m_isAwardSpin ? m_vecfAwardEdSpeed : m_vecfEndSpeed).size();
  // Ten slow steps begin with a tail of 6, which then loses a lamp a step and is down to 1 before
  // the stop.
  m_iCurrTailLen = std::max(1, int(float(slowSteps) * kTailShare));
}

void MerryLightHnd::onStep(int head) {
  const bool slows = m_runLightMgr.status() == RunLightMgr::STOPPING;
  showLight(head);
  m_iCurrTailLen = std::clamp(m_iCurrTailLen + (slows ? -1 : 1), 1, kLongestTail);
  if (m_isAwardSpin) return;
  if (!slows) return m_BaccaratHnd->runUpdate();
  SndMgr->Play("NOR_SE_LIGHT_STOPING");
  m_BaccaratHnd->stopUpdate(m_iBaccaratID);
  if (isBaccarat(m_iBaccaratID)) m_iBaccaratID = (m_iBaccaratID + 1) % kSigns;
}

void MerryLightHnd::showLight(int head) {
  constexpr float kShade = 0.1f;
  for (int behind = 0; behind < int(m_vecLightHnd.size()); ++behind) {
    const int index = m_runLightMgr.lampAhead(head, -behind);
    LightHnd& lamp = *m_vecLightHnd[size_t(index)];
    // The head has level 0 and the third lamp behind it 0.3; beyond the tail it is fully dark.
    const float level = behind < m_iCurrTailLen ? float(behind) * kShade : 1;
    // A lamp that the light has stopped on stays lit while a later run passes. A tail of one, as
    // at the start and the end of a run, also takes halo and pulse from the others.
    if (m_runLightMgr.hasStoppedOn(index))
      lamp.setLightLv(0);
    else
      m_iCurrTailLen == 1 ? lamp.setLightLvAndInit(level) : lamp.setLightLv(level);
  }
}

}  // namespace lamp_ring
