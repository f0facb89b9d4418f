/*
 * Starts several reels together and brings them to rest on one face, which m_face holds reel by
 * reel, each from the top down. m_motion follows a reel from Resting to Spinning to Stopping and
 * back, and a spin starts only when all of them rest. The stops store the face before they call
 * onStop, so that hooks can read it, and they end a routine of Stop that is still telling reels in
 * turn. The way back to Resting comes from the reel's own callback, or from Clear.
 */
#include "games/slots/common/reels/reel_set.h"

#include <algorithm>
#include <numeric>

#include "games/slots/common/reels/symbol_ctrl.h"

REGISTER_COMPONENT(ReelSet)

void ReelSet::onCreate() {
  m_motion.assign(size_t(reels()), Resting);
  m_face.assign(size_t(reels() * rows()), 0);
  for (int i = 0; i < reels(); ++i)
    reel(i).dress = {this, [this, i](Slot_SymbolCtrl& place, uint8_t symbol, int row) {
      place.Show(picture(symbol));
      // The entry counts through the reels before this one: row 1 of reel 2, with three rows, is
      // entry 7.
      dressed(place, symbol, row == SlotReel::kOfStrip ? row : i * rows() + row);
    }};
}

Ref<Picture> ReelSet::picture(uint8_t symbol) const {
  return pictureOf ? pictureOf(symbol) : SpriteStorage->picture(symbol);
}

void ReelSet::SetReelChain(const std::vector<Slot_ReelData>& strips) {
  for (int i = 0; i < reels() && i < int(strips.size()); ++i) reel(i).SetReelChain(strips[size_t(i)].m_vecReel);
}

// What a short face lacks stays as it was, so that the reels always come to rest.
void ReelSet::take(slot::Face face) { std::copy_n(face.begin(), std::min(face.size(), m_face.size()), m_face.begin()); }

SlotReel::Column ReelSet::columnOf(int index) const {
  // Reads the face backwards, since a reel takes its column from the bottom up: with three rows,
  // reel 1 has the entries 3 to 5 and gets them as 5, 4, 3.
  const auto bottom = m_face.rend() - (index + 1) * rows();
  return {bottom, bottom + rows()};
}

int ReelSet::count(uint8_t symbol) const { return int(std::ranges::count(m_face, symbol)); }
int ReelSet::count(uint8_t symbol, int index) const { return int(std::ranges::count(columnOf(index), symbol)); }

void ReelSet::SetEndFace(const slot::Face& face) {
  if (isSpinFinish())
    take(face);
  else
    StopAllNow(face);
  // Slot_ReelCtrl ignores this call while it moves, so there it changes only reels at rest.
  for (int i = 0; i < reels(); ++i) reel(i).SetReelShowNow(columnOf(i));
}

bool ReelSet::isSpinFinish() const { return std::ranges::count(m_motion, Resting) == reels(); }
bool ReelSet::canStop() const { return std::ranges::count(m_motion, Spinning) == reels(); }

std::vector<int32_t> ReelSet::all() const {
  std::vector<int32_t> each(m_motion.size());
  std::iota(each.begin(), each.end(), 0);
  return each;
}

bool ReelSet::Spin() { return spinReels(all()); }

bool ReelSet::spinReels(const std::vector<int32_t>& which) {
  if (!isSpinFinish()) return false;
  for (const int32_t index : which) {
    m_motion.at(size_t(index)) = Spinning;
    reel(index).Spin();
  }
  onSpin();
  return true;
}

void ReelSet::Stop(slot::Face face) {
  m_Routine.stop();
  take(std::move(face));
  m_Routine = start(_DelayToStop());
}

Routine ReelSet::_DelayToStop() {
  if (m_fFirstStopTime > 0) co_await seconds(m_fFirstStopTime);
  onStop(InTurn);
  float wait = 0;
  for (int told = 0; const int32_t index : m_vecStopOrder.empty() ? all() : m_vecStopOrder) {
    if (isSpinning(index)) {
      wait = std::max(wait, onTurn(index));
      stopReel(index, InTurn);
    }
    // m_iStopTogether must not be 0, as it divides. Held reels count in `told` but add no wait: if
    // only 3 and 4 of five reels spin, the first three pass without a pause, 3 is told, and 4
    // follows 0.29 seconds later.
    if (++told % m_iStopTogether == 0 && wait > 0) co_await seconds(std::exchange(wait, 0));
  }
}

void ReelSet::StopAllNow(slot::Face face) {
  m_Routine.stop();
  take(std::move(face));
  onStop(AtOnce);
  for (int i = 0; i < reels(); ++i) stopReel(i, AtOnce);
}

void ReelSet::StopSingle(int index, const std::vector<uint8_t>& fromTheTop) {
  // Reels that a Stop under way has not told yet spin on until the next stop.
  m_Routine.stop();
  for (int row = 0; row < rows() && row < int(fromTheTop.size()); ++row)
    m_face.at(size_t(index * rows() + row)) = fromTheTop[size_t(row)];
  onStop(Alone);
  stopReel(index, Alone);
}

void ReelSet::stopReel(int index, How how) {
  if (isSpinning(index)) m_motion[size_t(index)] = Stopping;
  reel(index).Stop({this,
                    [this, index, how] {
    // Set before the hook and the event, so that both find isSpinFinish true when the last reel
    // comes to rest.
    m_motion[size_t(index)] = Resting;
    onRest(index, how);
    rests(index);
  }},
                   {this,
                    [this, index, how] {
    lands(index);
    onLand(index, how);
  }},
                   columnOf(index));
}

void ReelSet::Clear() {
  m_Routine.stop();
  for (const Ref<SlotReel>& each : m_arrReelMgr) each->Clear();
  // Slot_ReelCtrl::Clear calls no callback, so the motions are reset here; otherwise atRest would
  // go on waiting for reels that were cut short.
  std::ranges::fill(m_motion, Resting);
  onClear();
}

void ReelSet::_UpdateShow() {
  for (const Ref<SlotReel>& each : m_arrReelMgr) each->_UpdateShow();
}

void ReelSet::SetSymbolVisible(int entry, bool bShow) { bShow ? cell(entry).Show() : cell(entry).Hide(); }
void ReelSet::_SymbolSetDark(int entry, bool bisDark) { cell(entry).SetDark_img(bisDark); }

void ReelSet::_SymbolAllSetDark(bool bisDark) {
  for (const Ref<SlotReel>& each : m_arrReelMgr)
    for (const Ref<Slot_SymbolCtrl>& place : each->cells()) place->SetDark_img(bisDark);
}
