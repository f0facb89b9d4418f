#include "games/slots/common/ways/calling_reels.h"

REGISTER_COMPONENT(CallingReels)

void CallingReels::expect(int waitsFrom, const Calls& calls) {
  m_isWaiting = false;
  m_iWaitsFrom = waitsFrom;
  m_calls = calls;
  m_iCalls = 0;
}

void CallingReels::onSpin() {
  ListeningReels::onSpin();
  m_isWaiting = false;
}

float CallingReels::onTurn(int index) {
  m_isWaiting = index + 1 >= m_iWaitsFrom;
  return m_isWaiting ? m_fWaitTime : m_fReelStopTime;
}

void CallingReels::onRest(int index, How how) {
  ListeningReels::onRest(index, how);
  if (how == InTurn && index + 1 >= m_iWaitsFrom && index + 1 < reels()) listen(index + 1);
}

void CallingReels::playLanding(int index, How how) {
  constexpr int kBonusChannel = 5;
  if (!m_calls.at(size_t(index)) || (how != InTurn && !callsAtOnce)) return ListeningReels::playLanding(index, how);
  if (how == InTurn || index == reels() - 1) SndMgr->playOn(kBonusChannel, {"SE_SCATTER_STOP", m_iCalls++});
  calls(index);
}
