#pragma once

#include "engine/core/fields.h"

namespace BD2 {

// The sounds that only this game has. A file is named like one, in lower case.
ENUM_CLASS(OwnSfx, int32_t, DRILL_READY, DRILL_FLY, DRILL_ALARM, DRILL_WALL, WIND_SWIRL, CHAIN_READY, COUNT_DOWN,
           COUNT_OVER, WAVES, RESULT_1, RESULT_2, RESULT_3, RESULT_4)

// What is heard when a weapon's win has been counted.
constexpr OwnSfx ResultOf(int32_t win, int32_t bet) {
  const int32_t odds = bet > 0 ? win / bet : 0;
  return odds < 10 ? OwnSfx::RESULT_1 : odds < 20 ? OwnSfx::RESULT_2 : odds < 50 ? OwnSfx::RESULT_3 : OwnSfx::RESULT_4;
}

}  // namespace BD2
