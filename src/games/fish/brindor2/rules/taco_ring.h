#pragma once

#include "games/fish/brindor2/rules/game_define.h"
#include "games/fish/common/rules/arena_turn.h"

namespace BD2 {

// Where the octopus kings sit on their ring. It turns by the script's time, so that everybody sees them alike.
inline Vec2 TacoPlace(int32_t index, float time) {
  constexpr float kRadius = 205;
  return RotateXY({kRadius, 0}, ArenaTurn(time) + 45 + 90 * float(index));
}

}  // namespace BD2
