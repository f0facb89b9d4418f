#pragma once

#include "games/fish/brindor2/rules/game_define.h"

// The ring of the octopus kings' stage. It turns by the script's time, so that everybody sees them in the same places.
namespace BD2 {

constexpr int32_t TACO_NUM = 4;

// Announced: half a turn in nine minutes and half a turn back. On stage: a quarter every ten seconds, within two.
constexpr float RingAnnounced(float time) { return 180 - time * (360 / 540.f); }
inline float RingAngle(float time) {
  const float turns = std::floor(time / 10), since = time - turns * 10;
  return 180 - 90 * turns + (since < 2 ? 90 - 45 * since : 0);
}
inline Vec2 TacoPlace(int32_t index, float time) {
  constexpr float kRadius = 205;
  return RotateXY({kRadius, 0}, RingAngle(time) + 45 + 90 * float(index));
}

}  // namespace BD2
