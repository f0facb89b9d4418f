#pragma once

#include "framework/game/core/round_order.h"
#include "games/arcade/common/lamp_ring/rules/protocol.h"

namespace lamp_ring {

betting::RoundOrder orderOf(Traits::Guard);

}  // namespace lamp_ring
