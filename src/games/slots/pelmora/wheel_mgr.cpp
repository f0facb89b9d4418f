/*
 * Adds Pelmora's whirls, sounds and fever wait to the common cell set, whose hooks it overrides.
 * As a cell's turn comes, onTurn gives its stopping time and may stretch it for the wait; as it
 * lands, onLand clears the whirl and plays what is due. The count of fever symbols heard starts
 * anew with each spin.
 */
#include "games/slots/pelmora/wheel_mgr.h"

#include "games/slots/pelmora/rules/garden.h"

REGISTER_COMPONENT(Pelmora_WheelMgr)

constexpr float kHoldTime = 3.3f;
constexpr int kLastReel = (slot::kReels - 1) * slot::kRows;  // its first cell

void Pelmora_WheelMgr::onSpin() {
  m_iFeverSymbol = 0;
  for (const Ref<Object>& whirl : FakeSpin) whirl->setActive(true);
}

void Pelmora_WheelMgr::stopWild(int entry) { StopSingle(entry, {Pelmora_Protocol::SYMBOL_WILD}); }

void Pelmora_WheelMgr::onStop(How how) {
  if (how == AtOnce) SndMgr->Play("SE_SPIN_STOP");
}

// Cells that stand already are passed over: with an end of 12, cell 10 is the last if 11 has
// stopped.
bool Pelmora_WheelMgr::isLast(int index, int end) const {
  bool isIt = index < end;
  for (int next = index + 1; next < end; ++next) isIt &= !isSpinning(next);
  return isIt;
}

float Pelmora_WheelMgr::onTurn(int index) {
  if (isFever || !isLast(index, kLastReel) || !pelmora::awaitsFever(face())) return m_fReelStopTime;
  // The animation first waits the usual stopping time and then the hold, so its second frame comes
  // just when the longer time returned here is up.
  m_hold = start(FeverHoldAni());
  return m_fReelStopTime + kHoldTime;
}

Routine Pelmora_WheelMgr::FeverHoldAni() {
  co_await seconds(m_fReelStopTime);
  holds();
  showFrame(0);
  SndMgr->fadeToMusic("BGM_MAIN", 0.5f, 0);
  SndMgr->Play("LISTEN");
  co_await seconds(kHoldTime);
  showFrame(1);
}

// The middle cells of the first, third and fifth reel call out their fever symbols, each only after those before it.
void Pelmora_WheelMgr::onLand(int index, How how) {
  FakeSpin[size_t(index)]->setActive(false);
  if (how == InTurn && isLast(index, (index / slot::kRows + 1) * slot::kRows)) SndMgr->Play("SE_SPIN_STOP");
  // The count is also the place in kFeverCells. If the first of these cells has no fever symbol,
  // the count stays at 0 and the later two keep silent.
  if (isFever || m_iFeverSymbol >= pelmora::kFeverCells.size() || pelmora::kFeverCells[m_iFeverSymbol] != index) return;
  if (face().at(size_t(index)) != Pelmora_Protocol::SYMBOL_FEVER) return;
  SndMgr->Play({"SE_SCATTER_STOP", int(m_iFeverSymbol++)});
  tween::punch(cell(index).object(), {0.25f, 0.25f, 0}, 0.4f, 1, 0);
}

void Pelmora_WheelMgr::onClear() {
  // Stopped first, or the animation could bring up a frame after they have been hidden.
  m_hold.stop();
  showFrame(-1);
  for (const Ref<Object>& whirl : FakeSpin) whirl->setActive(false);
}

void Pelmora_WheelMgr::showFrame(int frame) {
  for (int i = 0; i < int(FeverHoldFrame.size()); ++i) FeverHoldFrame[size_t(i)]->setActive(i == frame);
}
