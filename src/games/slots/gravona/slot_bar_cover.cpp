#include "games/slots/gravona/slot_bar_cover.h"

REGISTER_COMPONENT(GV_SlotBarCover)

void GV_SlotBarCover::SetEventListener() {}
void GV_SlotBarCover::SetBaseForce(int32_t /*iBase*/) {}
int32_t GV_SlotBarCover::GetNowBase() const { return 0; }
void GV_SlotBarCover::SetGoldPosiNegaBtnsDisable(bool /*bDisable*/) {}
