/*
 * Takes a new face while the status is NONE, and otherwise just logs.
 */
#include "games/slots/common/mini/mini_reel_ctrl.h"

REGISTER_COMPONENT(Mini_Slot_ReelCtrl)

void Mini_Slot_ReelCtrl::SetReelShowNow(const Column& column) {
  if (status() != NONE) return log::write(log::Debug, "Status not NONE, return!!");
  Slot_ReelCtrl::SetReelShowNow(column);
}
