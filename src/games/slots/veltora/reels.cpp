/*
 * Turns the strip's symbols into Veltora's own and gives the landings their sounds. A stop at once
 * sounds once, while a stop in turn sounds column by column outside the fever.
 */
#include "games/slots/veltora/reels.h"

#include "games/slots/common/fever/fever_wins.h"
#include "games/slots/veltora/rules/listen.h"

REGISTER_COMPONENT(JQ_SpinReelGroupCtrl)

constexpr int kStopChannel = 2, kElementChannel = 3;

uint8_t JQ_SpinReelGroupCtrl::ofStrip(uint8_t symbol, int cell) const { return veltora::symbolOf(symbol, cell); }

void JQ_SpinReelGroupCtrl::onStop(How how) {
  if (how == AtOnce) SndMgr->playOn(kStopChannel, "SE_SPIN_STOP");
}

void JQ_SpinReelGroupCtrl::onLand(int cell, How how) {
  // With three rows, cells 2, 5, 8, 11 and 14 end a column.
  if (!isInFever() && how == InTurn && cell % slot::kRows == slot::kRows - 1)
    SndMgr->playOn(kStopChannel, "SE_SPIN_STOP");
}

void JQ_SpinReelGroupCtrl::onRest(int cell, How how) {
  FeverReels::onRest(cell, how);
  const uint8_t symbol = face()[size_t(cell)];
  // Gods and blanks lie below Earth. A wild springs forward too, but has no element sound and
  // doesn't raise the next one.
  if (isInFever() || symbol < veltora::Earth) return;
  Results->showLanding(cell);
  if (symbol != veltora::Wild) SndMgr->playOn(kElementChannel, {"MainPreStop", m_MainSpinElementNum++});
}
