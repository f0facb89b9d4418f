/*
 * Names the sounds of opened eggs and of the puzzle, so that callers pass a typed value.
 */
#pragma once

#include "engine/core/fields.h"

namespace Brindor4::EggEvent {

ENUM_CLASS(EggSound, int32_t, SE_EGG_OPEN_COIN_1, SE_EGG_OPEN_COIN_2, SE_EGG_OPEN_COIN_3, SE_EGG_OPEN_PUZZLE_1,
           SE_EGG_OPEN_PUZZLE_2, SE_EGG_OPEN_PUZZLE_3, SE_PUZZLE_NEW_GET, SE_PUZZLE_ROUND_FRAME, SE_PUZZLE_GET_REWARD)

}  // namespace Brindor4::EggEvent
