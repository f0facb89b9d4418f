#include "framework/game/bars/slot_game_bar.h"

REGISTER_COMPONENT(SlotGameBar)
