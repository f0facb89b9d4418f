#include "games/slots/common/ways/patient_reels.h"

void PatientReels::onSpin() {
  ListeningReels::onSpin();
  m_bShowBigFrame = false;
}

bool PatientReels::willWait(const slot::Face& face) const {
  return !m_bShowBigFrame && isSpinning(last()) && isPromising(face);
}

float PatientReels::onTurn(int index) {
  return index == last() - 1 && willWait(face()) ? m_fBigFrameTime : m_fReelStopTime;
}

void PatientReels::onRest(int index, How how) {
  if (how == InTurn && index == last() - 1 && willWait(face())) showBigFrame();
}

void PatientReels::showBigFrame() {
  m_bShowBigFrame = true;
  reel(last()).SpeedUp(true);
  listen(last());
  waits();
}

void PatientReels::stopOthers(const slot::Face& face) {
  for (int index = 0; index < last(); ++index) {
    const auto top = face.begin() + index * rows();
    if (isSpinning(index)) StopSingle(index, {top, top + rows()});
  }
  m_last = start(stopLast(face));
}

Routine PatientReels::stopLast(slot::Face face) {
  showBigFrame();
  co_await seconds(m_fBigFrameTime);
  if (isSpinning(last())) StopSingle(last(), {face.end() - rows(), face.end()});
}

void PatientReels::onClear() {
  ListeningReels::onClear();
  m_last.stop();
}
