#pragma once

#include "engine/engine.h"

namespace Sorvil {

// Counts a win up from 0, the longer the more it is, and gives each number to `show`, the win itself last.
Wait RollingWinMoney(Ref<Thing> owner, int32_t win, int32_t slotBarMoneyScrollTimeMS, Callback<void(int32_t)> show);

}  // namespace Sorvil
