/*
 * Picks the sound as a reel lands in its turn or as the reels stop at once, and counts the
 * scatters heard in m_iScatterState.
 */
#include "games/slots/gondrel/wheel_mgr.h"

#include "games/slots/gondrel/rules/records.h"

REGISTER_COMPONENT(Gondrel_WheelMgr)

void Gondrel_WheelMgr::onLand(int index, How how) {
  constexpr int32_t kScatterChannel = 2;
  if (how == InTurn && count(Gondrel_Protocol::Scatter, index) > 0)
    SndMgr->Play({"SE_SCATTER_STOP", m_iScatterState++}, 0, false, kScatterChannel, false);
  else if (how == InTurn || (index == reels() - 1 && count(Gondrel_Protocol::Scatter) == 0))
    SndMgr->Play("SE_SPIN_STOP", 0, false, GameSoundMgr::kAnyChannel, false);
}

void Gondrel_WheelMgr::onRest(int, How how) {
  const int scatters = count(Gondrel_Protocol::Scatter);
  // Scatters already heard in turn are not repeated; otherwise three in one stop play just index
  // 2.
  if (how == AtOnce && scatters > 0 && scatters != m_iScatterState) SndMgr->Play({"SE_SCATTER_STOP", scatters - 1});
}
