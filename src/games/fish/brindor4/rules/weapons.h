#pragma once

#include "games/fish/common/rules/bullet_code.h"

namespace Brindor4 {

namespace Player {

// What a seat's cannon can do, as the numbers in a shot's code. The last: a bonus weapon has taken its place.
enum SkillType : int32_t { Fast, Lightning, Focused, Invisible = 99 };

}  // namespace Player

namespace Award {

// What a result begins or belongs to; also the weapon in the codes of its shots and hits.
enum AwardType : int32_t {
  Flame = 3,
  Bomb,
  Laser,
  Drill,
  DrillMove,
  DrillBomb,
  Wheel,
  Electric,
  RayTheon,
  Powerup_Octopus,
  Powerup_Crab,
  Powerup_Crystal,
  Powerup_Crocodile,
  Powerup_Turtle,
  Powerup_FireDragon,
  Powerup_Mermaid,
  Powerup_Phoenix,
  Powerup_PhoenixExplod,
  Powerup_ThunderDragon,
  Powerup_PartyTukTuk,
  Powerup_DragonBoat,
  Powerup_RedDragon,
  Powerup_RedDragonSP
};

constexpr bool isPowerup(int32_t award) { return award >= Powerup_Octopus && award <= Powerup_RedDragonSP; }

// The code under which the server tells of an award, once a shot's catch has begun it.
constexpr int32_t CodeOf(int32_t catchingCode, int32_t award, int32_t firstFish) {
  const fish::BulletParts shot = fish::BulletHelper::Decode(catchingCode);
  return fish::BulletHelper::Code(shot.player, award, award, (shot.serial + firstFish) % 10'000);
}

}  // namespace Award

}  // namespace Brindor4
