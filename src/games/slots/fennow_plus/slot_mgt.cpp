/*
 * Builds up suspense for a third star while the cells come to rest, and plays the sounds of the
 * stops. SlotMgt passes each resting cell to ListenModel, whose m_state goes from the first hit to
 * the second, then to listening and on to success or failure; onTurn reads that state back to
 * choose its time. Reset has to arm the model when a spin begins, since after Release it ignores
 * the stops.
 */
#include "games/slots/fennow_plus/slot_mgt.h"

#include "games/slots/fennow_plus/rules/records.h"

namespace FennowPlus {

REGISTER_COMPONENT(FennowPlus::ListenModel)
REGISTER_COMPONENT(FennowPlus::SlotMgt)

constexpr int kTeaserFrom = 3;  // the column whose stop begins it

void ListenModel::Reset() {
  hideAll();
  m_play3->setActive(false);
  m_state = STATE_READY;
  m_stopCounts = 0;
}

// All that the reels have played ends; the click of the Stop button goes on.
void ListenModel::Release() {
  hideAll();
  for (const char* clip : {"SE_SPIN_START", "SD_08Stop_01", "SD_x001_08Stop8_1_01", "SD_x001_09Line_S2_01"})
    SndMgr->StopSoundByName(clip);
  m_state = STATE_RELEASE;
}

// m_play3 is left alone, so a burst already on show stays until Reset.
void ListenModel::hideAll() {
  SndMgr->StopSoundByName("SD_x001_07Wheel3_01");
  for (const Ref<Object>& frame : m_frames) frame->setActive(false);
  m_play2->setActive(false);
}

void ListenModel::fail() {
  hideAll();
  m_state = STATE_FAILED;
}

void ListenModel::hit(int cell, State next) {
  m_frames.at(size_t(cell))->setActive(true);
  SndMgr->Play("SD_x001_08Stop8_1_01");
  m_state = next;
}

void ListenModel::OnReelStoped(int cell, uint8_t symbol) {
  if (m_state == STATE_RELEASE) return;
  ++m_stopCounts;
  const int column = cell / slot::kRows;
  const bool isStar = symbol == SYMBOL_BONUS_GAME;
  // Only the first star of a column counts, as the state has moved on by the second.
  if (m_state == STATE_READY && column == 0 && isStar) return hit(cell, STATE_HIT_1);
  if (m_state == STATE_HIT_1 && column == 2 && isStar) return hit(cell, STATE_HIT_2);
  // Column 2 has brought no star, so the chance is gone.
  if (m_state == STATE_HIT_1 && column >= kTeaserFrom) return fail();
  if (m_state == STATE_HIT_2 && column == kTeaserFrom) {
    m_state = STATE_LISTENING;
    m_play2->setActive(true);
    SndMgr->Play("SD_x001_07Wheel3_01", 0, true);
  } else if (m_state == STATE_LISTENING && isStar && column == slot::kReels - 1) {
    SndMgr->StopSoundByName("SD_x001_07Wheel3_01");
    hit(cell, STATE_LISTEN_SUCCESSED);
    SndMgr->Play("SD_x001_09Line_S2_01");
    m_play2->setActive(false);
    m_play3->setActive(true);
  } else if (m_state == STATE_LISTENING && m_stopCounts >= slot::kCells) {
    // Not decided before the last cell rests, as another one in the last column could still bring
    // the star.
    fail();
  }
}

void SlotMgt::onSpin() {
  if (m_beListening) Listen->Reset();
}

void SlotMgt::onStop(How how) {
  if (how != AtOnce) return;
  // Release stops the same clip, so the click has to be played after it.
  Listen->Release();
  if (!isSpinFinish()) SndMgr->Play("SD_08Stop_01");
}

// The near win is known when the first cell of the column before the last is told to stop.
float SlotMgt::onTurn(int cell) {
  // Listening counts too: the first cell of the column may already rest when the others get their
  // turn.
  const bool isNear = Listen->state() == ListenModel::STATE_HIT_2 || Listen->state() == ListenModel::STATE_LISTENING;
  if (cell / slot::kRows != kTeaserFrom || !isNear) return m_fReelStopTime;
  for (int last = slot::kCells - slot::kRows; last < slot::kCells; ++last) reel(last).SpeedUp(true);
  return kHandUpTime;
}

void SlotMgt::onRest(int cell, How how) {
  // Once per column, at its top cell; a stop at once has its click from onStop.
  if (how == InTurn && cell % slot::kRows == 0) SndMgr->Play("SD_08Stop_01");
  Listen->OnReelStoped(cell, face()[size_t(cell)]);
}

}  // namespace FennowPlus
