/*
 * Runs the nine reels through a spin and fades sound channels. onSpin() resets what the last spin
 * left and loads the strips; a hint set after it makes awaitCentre() light the flames and speed up
 * the centre once its turn comes, or at a stop of all at once. onRest() puts the flames out when
 * the centre rests.
 */
#include "games/slots/dunmoss/wheel_mgr.h"

#include <algorithm>

#include "app/sound/sound_manager.h"
#include "games/slots/dunmoss/rules/grid.h"

namespace Dunmoss {

REGISTER_COMPONENT(Dunmoss::JQ_SoundMgr)
REGISTER_COMPONENT(Dunmoss::JQ_WheelMgr)

void JQ_SoundMgr::FadeOutByOrder(int32_t order, float secs) {
  auto& sounds = plexaslib::SoundManager::Instance();
  // An earlier fade of the channel ends first, or two would set its volume at the same time.
  m_fades[order].kill();
  m_fades[order] = tween::value(this, sounds.GetSoundVolumeByOrder(order), 0, secs, {this, [order](float volume) {
    plexaslib::SoundManager::Instance().SetSoundVolumeByOrder(order, volume);
  }}).onDone({this, [this, order] { StopSoundByOrder(order); }});
}

void JQ_SoundMgr::StopSoundIncludeFadeOutByOrder(int32_t order) {
  // A fade left running would go on turning down whatever plays next on this channel.
  m_fades[order].kill();
  StopSoundByOrder(order);
}

void JQ_WheelMgr::onCreate() {
  CellSet::onCreate();
  // Kept before onSpin(), whose leaveOut() rebuilds m_vecStopOrder from it.
  m_usualOrder = m_vecStopOrder;
  onSpin();
}

void JQ_WheelMgr::setReels(const Slot_ReelInfo& strips) {
  m_strips = strips;
  for (const bool isFree : {false, true}) {
    std::vector<Slot_ReelData>& each = isFree ? m_strips.m_vec_stFreeReel : m_strips.m_vec_stMainReel;
    // An empty first strip counts as no strips at all. Missing ones are filled in by cell: a list
    // of four keeps cells 0 to 3 and gets 4 to 8.
    if (each.empty() || each[0].m_vecReel.empty()) each.clear();
    for (int cell = int(each.size()); cell < kCells; ++cell) each.push_back({stripOf(cell, isFree)});
  }
}

void JQ_WheelMgr::SetGridHint(Hint hint, bool swingsBack) {
  constexpr float kFar = 0.7f, kSwingTime = 0.6f;
  // Cell 0 serves as the model for the usual values, as this method changes the centre's alone.
  const CellReel& usual = cellReel(0);
  CellReel& centre = cellReel(kCentre);
  m_hint = hint;
  centre.m_fOvershoot = swingsBack ? kFar : usual.m_fOvershoot;
  centre.m_fSettleTime = swingsBack ? kSwingTime : usual.m_fSettleTime;
}

void JQ_WheelMgr::onSpin() {
  SetGridHint(NoHint, false);
  m_hasStopped = false;
  leaveOut({});
  putOut();
  SetReelChain(m_isFree ? m_strips.m_vec_stFreeReel : m_strips.m_vec_stMainReel);
}

void JQ_WheelMgr::leaveOut(const std::vector<int>& cells) {
  // Starts from the usual order, so that calls do not add up.
  m_vecStopOrder = m_usualOrder;
  std::erase_if(m_vecStopOrder, [&cells](int cell) { return std::ranges::count(cells, cell) > 0; });
}

void JQ_WheelMgr::respin(const std::vector<int>& cells) {
  if (isSpinFinish()) spinReels({cells.begin(), cells.end()});
  for (const int cell : cells) reel(cell).SetReelChain({0, 1, 2, 3, 4, 5, 6, 7, 8});
}

void JQ_WheelMgr::putOut() {
  for (const Ref<Object>& fire : m_vecFrameFire) fire->setActive(false);
  AniWheelOfFortune->setActive(false);
}

void JQ_WheelMgr::awaitCentre() {
  const slot::Strip wheels{9, 0, 1, 6, 3, 5, 9, 1, 0, 7, 8, 5, 9, 2, 1, 3, 6, 2}, fruits{0, 1, 2, 3, 4, 5, 6, 7, 8};
  SndMgr->Play("Hint");
  // There has to be a hint: FreeSpinHint (1) takes fire 0 and NineDifferenceHint (2) fire 1, while
  // NoHint would make at() throw.
  m_vecFrameFire.at(size_t(m_hint - 1))->setActive(true);
  AniWheelOfFortune->setActive(m_hint == FreeSpinHint);
  reel(kCentre).SetReelChain(m_hint == FreeSpinHint ? wheels : fruits);
  reel(kCentre).SpeedUp(true);
}

void JQ_WheelMgr::onStop(How how) {
  if (how == AtOnce && m_hint != NoHint && isSpinning(kCentre)) awaitCentre();
}

// A wild stops together with the next cell.
float JQ_WheelMgr::onTurn(int cell) {
  if (cell == kCentre && m_hint != NoHint) awaitCentre();
  if (m_isFree) return face()[size_t(cell)] == WILD ? 0 : m_fReelStopTime;
  const auto next = std::ranges::find(m_vecStopOrder, cell) + 1;
  return next != m_vecStopOrder.end() && *next == kCentre ? m_finelTime : m_fReelStopTime;
}

void JQ_WheelMgr::onRest(int cell, How how) {
  // In turn, every cell is heard; at once, the first to rest sets m_hasStopped and the others stay
  // silent.
  if (how == InTurn || !std::exchange(m_hasStopped, true)) SndMgr->Play("ReelStop");
  if (cell == kCentre) putOut();
  if (!m_isFree && isSpinFinish()) SndMgr->FadeOutByOrder(JQ_SoundMgr::kReelChannel, 0.5f);
}

}  // namespace Dunmoss
