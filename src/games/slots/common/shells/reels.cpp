#include "games/slots/common/shells/reels.h"

#include "games/slots/common/shells/rules/records.h"

int ShellReels::scattersBefore(int index) const {
  int all = 0;
  for (int i = 0; i < index; ++i) all += count(shells::Scatter, i);
  return all;
}

int ShellReels::reelsBefore(int index) const {
  int all = 0;
  for (int i = 0; i < index; ++i) all += count(shells::Scatter, i) > 0;
  return all;
}

// The wait begins when the reel's turn would have come, and its turn comes anew after it.
float ShellReels::onTurn(int index) {
  const int next = index + 1;
  if (next == reels() || !waits(next, scattersBefore(next))) return m_fReelStopTime;
  invoke({this, [this, next] { hint(next); }}, m_fReelStopTime);
  return m_fReelStopTime + m_fHintTime + m_fReelStopTime;
}

void ShellReels::hint(int index) {
  if (!isSpinning(index) || !listen(index)) return;
  reel(index).SpeedUp(true);
  onHint(index);
}

void ShellReels::playLanding(int index, How how) {
  const int before = reelsBefore(index);
  if (count(shells::Scatter, index) == 0 || !greets(index, before, how)) return ListeningReels::playLanding(index, how);
  SndMgr->Play({"SE_SCATTER_STOP", before}, 0, false, GameSoundMgr::kAnyChannel, false);
  onScatter(index);
}

void ShellReels::onClear() {
  cancelInvokes();
  ListeningReels::onClear();
}
