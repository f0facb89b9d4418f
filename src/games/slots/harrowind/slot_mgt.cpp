/*
 * Stops the 15 cells of a face and picks the pace, the order and the sounds. readyMain or
 * readyFever sets up a spin; tease has to come after readyMain, which would wipe its pattern.
 * While the cells stop, onTurn gives the times and onRest picks the sound, or hands a bonus symbol
 * to ListenModel, which goes on counting until Reset.
 */
#include "games/slots/harrowind/slot_mgt.h"

#include <algorithm>

REGISTER_COMPONENT(Harrowind::ListenModel)
REGISTER_COMPONENT(Harrowind::SlotMgt)

namespace Harrowind {

void ListenModel::OnReelStoped(int cell) {
  static constexpr const char* kSounds[] = {"SD_b1", "SD_b2", "SD_b3", "SD_b4", "SD_b5"};
  Animator& frame = *m_frames.at(size_t(cell));
  frame.object().setActive(true);
  // The first two frames are small, the third and later ones large.
  frame.play(m_hits < kWanted - 1 ? "Small" : "Large");
  if (m_hits < int(std::size(kSounds))) SndMgr->Play(kSounds[m_hits]);
  ++m_hits;
}

void ListenModel::Reset() {
  for (const Ref<Animator>& frame : m_frames) frame->object().setActive(false);
  m_hits = 0;
}

void SlotMgt::setStrips(const slot::Strip& strip) { SetReelChain(std::vector<Slot_ReelData>(Define::kCells, {strip})); }

void SlotMgt::readyMain() {
  constexpr float kEachReelStop = 0.11f;
  setStrips({1, 7, 4, 6, 2, 5, 8, 3, 7, 6, 10, 5, 4});
  m_fReelStopTime = kEachReelStop;
  m_fFirstStopTime = 0;
  m_vecStopOrder.clear();
  m_like = {};
  m_isFever = m_beHitedFailedIndex = false;
  endBy(CellReel::Drop);
}

void SlotMgt::tease(const FeverLikeInfo& like) {
  constexpr float kPatternStop = 0.25f;
  m_like = like;
  m_fFirstStopTime = kPatternStop;
  m_vecStopOrder.assign(like.feverIndex.begin(), like.feverIndex.end());
  for (int32_t cell = 0; cell < reels(); ++cell)
    if (!std::ranges::count(like.feverIndex, cell)) m_vecStopOrder.push_back(cell);
}

void SlotMgt::readyFever(bool isFinal) {
  // readyMain comes first because it sets the strips, the times and the ending that the lines
  // below replace.
  readyMain();
  setStrips({3, 3, 4, 4, 5, 5, 6, 6, 7, 7});
  m_isFever = true;
  m_fReelStopTime = isFinal ? 2.3f : 0.9f;
  if (isFinal) endBy(CellReel::Brake);
}

// The last cells are listened to only while enough bonus symbols lie before them.
bool SlotMgt::isHeard(int cell) const {
  if (m_isFever || face()[size_t(cell)] != Define::SYMBOL_BONUS) return false;
  const auto before = std::count(face().begin(), face().begin() + cell, Define::SYMBOL_BONUS);
  // With 15 cells, cell 12 needs no bonus symbol before it, cell 13 one and cell 14 two: with
  // fewer, three can no longer be reached.
  return before >= cell - (Define::kCells - 3);
}

// A bonus symbol stands at once, so that its frame meets it.
void SlotMgt::onStop(How) {
  constexpr float kSettleTime = 0.1f;
  for (int cell = 0; cell < reels(); ++cell) cellReel(cell).m_fSettleTime = isHeard(cell) ? 0 : kSettleTime;
}

float SlotMgt::onTurn(int cell) {
  constexpr float kPatternStop = 0.25f, kAfterPattern = 1.7f, kOther = 0.6f, kOtherOnceSpoilt = 0.13f;
  if (!isTeasing()) return m_fReelStopTime;
  // isTeasing has made sure that the pattern is not empty, which back() needs.
  if (cell == m_like.feverIndex.back()) return kAfterPattern;
  if (std::ranges::count(m_like.feverIndex, cell)) return kPatternStop;
  return m_beHitedFailedIndex ? kOtherOnceSpoilt : kOther;
}

void SlotMgt::onRest(int cell, How) {
  if (m_isFever) return;
  if (std::ranges::count(m_like.feverIndex, cell)) {
    SndMgr->Play("SD_70Win");
  } else if (std::ranges::count(m_like.failedIndex, cell)) {
    // Only the first spoiling cell is heard; the flag also makes onTurn hurry the rest.
    if (!std::exchange(m_beHitedFailedIndex, true)) SndMgr->Play("SD_24Lose");
  } else if (!isTeasing() && isHeard(cell)) {
    m_listenModel->OnReelStoped(cell);
  } else {
    SndMgr->Play("SD_08Stop");
  }
}

}  // namespace Harrowind
