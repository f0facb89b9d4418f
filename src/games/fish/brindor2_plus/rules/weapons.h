#pragma once

#include <cstdint>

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

// A frozen sea pays for so many fish of one worth.
constexpr int32_t FrozenWin(int32_t bet, int32_t totalKillFishes, int32_t totalOdds) {
  return totalKillFishes > 0 ? bet * totalKillFishes * (totalOdds / totalKillFishes) : 0;
}

}  // namespace BD2Plus
