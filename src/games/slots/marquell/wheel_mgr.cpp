/*
 * Makes Marquell's reels wait behind exactly two scatters, asking Round whether free games are on.
 */
#include "games/slots/marquell/wheel_mgr.h"

#include "games/slots/common/shells/round.h"

REGISTER_COMPONENT(Marquell_WheelMgr)

bool Marquell_WheelMgr::waits(int reel, int scattersBefore) const {
  return reel >= 2 && scattersBefore == 2 && Round->step() != SlotRound::SHOW_FREE_GAME;
}

void Marquell_WheelMgr::onHint(int) { SndMgr->StopSoundByOrder(ShellRound::kTuneChannel); }
