#pragma once

#include "framework/game/core/result_codes.h"

// The result codes of all four bowl slots.
namespace bowl {

using game_result::ErrorCode;
using enum game_result::ErrorCode;

}  // namespace bowl
