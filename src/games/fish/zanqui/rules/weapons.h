#pragma once

#include "games/fish/common/rules/bullet_code.h"
#include "games/fish/common/rules/field.h"
#include "games/fish/common/rules/fish_kind.h"
#include "games/fish/common/rules/records.h"

namespace BD2PlusZQ {

using namespace fish;

// The numbers in a bullet code, and of the bonus that a result begins. A cannon's bullets have its number.
enum ENUM_CANNON_TYPE : int32_t {
  CANNON_FAST,
  CANNON_MACHINEGUN,
  CANNON_HOWITZER,
  CANNON_TARGETED,
  CANNON_LASER,
  CANNON_FLAME,
  CANNON_DRILL,
  CANNON_DRILL_FLASH,
  CANNON_DRILL_EXPLODE,
  CANNON_BOMB,
  CANNON_POISON,
  CANNON_ELECTRIC,
  CANNON_ZANQUI,
};

enum SlotItem : int16_t { ITEM_NONE, ITEM_ZANQUI, ITEM_SUMMON, ITEM_FROZEN, ITEM_LASER };
constexpr int16_t MAX_SLOT_PROGRESS_BAR = 1000;
constexpr float FROZEN_ONCE_DURATION = 8;
constexpr bool IsLeftSeat(int32_t seat) { return seat % 3 == 0; }

// The kinds that are other animals here than in the first game. The marked fish carry a bomb.
constexpr Kind FISH_GOLDEN_HERO_DRAGON{18}, FISH_GOLDEN_HERO_WARRIOR{19}, FISH_GOLDEN_HERO_PRINCESS{20};
constexpr Kind FISH_KRAKEN_DRAGONTURTLE{29}, FISH_KRAKEN_MONSTERFISH{30}, FISH_KRAKEN_ZANQUI{32};
constexpr Kind FISH_BONUS_POISON_FISH{33}, FISH_BONUS_DRILL_FISH{36}, FISH_BOMB_NORNAL_MIN{128};
constexpr bool IsHero(Kind k) { return k >= FISH_GOLDEN_HERO_DRAGON && k <= Kind::FISH_GOLDEN_SHARK; }

// The first serial of each bonus.
constexpr int32_t BOMB_ID = 2000, ELECTRIC_ID = 3000, DRILL_ID = 4000, POISON_ID = 6000, ZANQUI_ID = 7000,
                  LASER_ID = 9000;

constexpr SeaField kField;
constexpr float ZANQUI_ATK_RANGE = 500;

constexpr int32_t GetDrillState(int32_t attacksLeft) {
  return attacksLeft >= 5 ? CANNON_DRILL : attacksLeft > 1 ? CANNON_DRILL_FLASH : CANNON_DRILL_EXPLODE;
}
constexpr bool IsDrill(int32_t type) { return type >= CANNON_DRILL && type <= CANNON_DRILL_EXPLODE; }

// Of a drill that attacks so many times, and has done so many of them.
constexpr int32_t DrillCode(int32_t player, int32_t times, int32_t done) {
  const int32_t type = done == 0 ? CANNON_DRILL : GetDrillState(times - done);
  return BulletHelper::Code(player, type, type, DRILL_ID + done);
}

// A hit's two words: a direction in the lower halves and a start in the upper ones, both in whole numbers. A hit on the
// drill fish has its angle and place there, so that it sets out alike for everybody.
constexpr HitData PackHit(eng::Vec2 direction, eng::Vec2 start = {}) {
  return {int32_t(direction.x) | int32_t(start.x) << 16, int32_t(direction.y) | int32_t(start.y) << 16};
}
constexpr eng::Vec2 StartOf(HitData hit) { return {float(hit.m_BulletX >> 16), float(hit.m_BulletY >> 16)}; }
constexpr float AngleOf(HitData hit) { return float(hit.m_BulletX & 0xffff); }

}  // namespace BD2PlusZQ
