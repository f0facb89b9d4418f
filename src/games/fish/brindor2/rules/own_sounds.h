#pragma once

#include "engine/core/fields.h"

namespace BD2 {

// The sounds that only this game has. A file is named like one, in lower case.
ENUM_CLASS(OwnSfx, int32_t, DRILL_READY, DRILL_FLY, DRILL_ALARM, DRILL_WALL, WIND_SWIRL, CHAIN_READY, COUNT_DOWN,
           COUNT_OVER, WAVES, RESULT_1, RESULT_2, RESULT_3, RESULT_4)

}  // namespace BD2
