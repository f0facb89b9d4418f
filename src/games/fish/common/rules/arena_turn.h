#pragma once

#include <algorithm>
#include <cmath>

namespace fish {

// How a boss's arena stands at that time of its level: a quarter further every ten seconds.
inline float ArenaTurn(float gameTime) {
  constexpr float PRE_TURN_TIME = 10, ROT_DURING = 2, PRE_ADD = -90, kFirst = 180;
  const float step = std::floor(gameTime / PRE_TURN_TIME), phase = std::fmod(gameTime, PRE_TURN_TIME);
  return kFirst + PRE_ADD * (step - 1 + std::min(phase / ROT_DURING, 1.f));
}

}  // namespace fish
