/*
 * Passes a button's key to Round->Cheats, and drops it while the round waits to join.
 */
#include "games/slots/murrelin/cheat_buttons.h"

#include "games/slots/murrelin/main_game.h"

REGISTER_COMPONENT(FeverCheatBtnHnd)

void FeverCheatBtnHnd::send(int32_t key) {
  if (Round->step() != SlotRound::WAIT_JOIN_COMPLETE) Round->Cheats->chosen(key);
}
