#include "games/slots/common/ways/patient_reels.h"

void PatientReels::onSpin() {
  ListeningReels::onSpin();
  m_bShowBigFrame = false;
}

bool PatientReels::willWait(const slot::Face& face) const {
  return !m_bShowBigFrame && isPromising(face) && isSpinning(patient(face));
}

float PatientReels::onTurn(int index) {
  return willWait(face()) && index == patient(face()) - 1 ? m_fBigFrameTime : m_fReelStopTime;
}

void PatientReels::onRest(int index, How how) {
  ListeningReels::onRest(index, how);
  if (how == InTurn && willWait(face()) && index == patient(face()) - 1) showBigFrame(index + 1);
}

void PatientReels::showBigFrame(int index) {
  m_bShowBigFrame = true;
  reel(index).SpeedUp(true);
  listen(index);
  waits();
}

void PatientReels::stopOn(const slot::Face& face, int index) {
  const auto top = face.begin() + index * rows();
  if (isSpinning(index)) StopSingle(index, {top, top + rows()});
}

void PatientReels::stopOthers(const slot::Face& face) {
  for (int index = 0; index < reels(); ++index)
    if (index != patient(face)) stopOn(face, index);
  m_last = start(stopPatient(face));
}

Routine PatientReels::stopPatient(slot::Face face) {
  showBigFrame(patient(face));
  co_await seconds(m_fBigFrameTime);
  stopOn(face, patient(face));
}

Routine PatientReels::offerStop(SlotSeat& seat, double after, Callback<void()> stop) {
  co_await seconds(after);
  if (isSpinFinish()) co_return;
  seat.turn(SlotSeat::Turn::Stop);
  seat.showButtons(SlotBars::WAIT_TO_STOP);
  co_await until({this, [this, &seat] { return seat.isClicked() || isSpinFinish(); }});
  seat.showButtons(SlotBars::DISABLE);
  if (!isSpinFinish()) stop();
}

void PatientReels::onClear() {
  ListeningReels::onClear();
  m_last.stop();
}
