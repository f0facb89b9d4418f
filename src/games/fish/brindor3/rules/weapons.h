#pragma once

#include "games/fish/common/rules/bullet_code.h"

namespace Brindor3::Player {

// The numbers in a bullet code, and of the bonus that a result begins.
enum ENUM_WEAPON_TYPE : int32_t {
  WEAPON_FAST,
  WEAPON_MACHINE_GUN,  // two bullets, two bets
  WEAPON_FOCUSED,
  BONUS_FLAME,
  BONUS_BOMB,
  BONUS_LASER,
  BONUS_DRILL,
  BONUS_DRILL_ROTATE,
  BONUS_DRILL_EXPLOSION,
  BONUS_WHEEL,
  BONUS_ELECTRIC,
  POWERUP_TACO,
  POWERUP_CRAB,
  POWERUP_CRYSTAL,
  POWERUP_CROCODILE,
  POWERUP_TURTLE,
  POWERUP_FIRE_DRAGON,
  POWERUP_THUNDER_DRAGON,
  AUTO_TORPEDO,
};

constexpr bool isPowerup(int32_t weapon) { return weapon >= POWERUP_TACO && weapon <= POWERUP_THUNDER_DRAGON; }

}  // namespace Brindor3::Player
