#pragma once

#include "engine/core/geometry.h"

namespace BD2Plus {

// The numbers in a bullet code, and of the bonus that a result begins. A cannon's bullets have its number.
enum ENUM_CANNON_TYPE : int32_t {
  CANNON_COMMON = 0,  // fires the fast cannon's bullets, more slowly
  CANNON_FAST = 1,
  CANNON_TARGETED = 2,
  CANNON_TORPEDO = 3,
  CANNON_FLAME = 7,
  CANNON_BOMB = 10,
  CANNON_FROZEN = 11,
  CANNON_ELECTRIC = 12,
};

// Where the bomb crab goes off, each time.
constexpr eng::Vec2 BombStation(int32_t locationIndex) {
  constexpr eng::Vec2 LOCATIONS[] = {{0, 0}, {-300, 150}, {300, -150}, {-300, -150}, {300, 150}};
  return LOCATIONS[uint32_t(locationIndex) % 5];
}

// A frozen sea pays for so many fish of one worth.
constexpr int32_t FrozenWin(int32_t bet, int32_t totalKillFishes, int32_t totalOdds) {
  return totalKillFishes > 0 ? bet * totalKillFishes * (totalOdds / totalKillFishes) : 0;
}

}  // namespace BD2Plus
