#pragma once

#include "engine/core/fields.h"

namespace BD2 {

// The sounds that only this game has. A file is named like one, in lower case.
ENUM_CLASS(OwnSfx, int32_t, DRILL_FLY, DRILL_WALL, WIND_SWIRL, CHAIN_READY)

}  // namespace BD2
