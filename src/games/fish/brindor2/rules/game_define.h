#pragma once

#include "games/fish/common/rules/field.h"
#include "games/fish/common/rules/fish_kind.h"

// The numbers that server and client name things by.
namespace BD2 {

using namespace fish;

enum FishID : int32_t {
  flying_0,
  clown_1,
  butterfly_2,
  fugu_3,
  lionfish_4,
  flatfish_5,
  lobster_6,
  spearfish_7,
  octopus_8,
  lantern_9,
  turtle_10,
  saw_11,
  devilfish_12,
  jumbo_clown_13,
  jumbo_butterfly_14,
  jumbo_fugu_15,
  shark_16,
  killer_whale_17,
  whale_king_18,
  super_octopus_19,
  super_crab_20,
  super_lantern_21,
  super_crocodile_22,
  dragon_23,
  super_bomb_crab_24,
  laser_crab_25,
  drill_crab_26,
  Total
};
constexpr FishID TypeOf(Kind kind) { return FishID(int32_t(kind)); }

constexpr KindTable kKinds{
    {flying_0, devilfish_12, Rank::Small},
    {jumbo_clown_13, killer_whale_17, Rank::Big},
    {whale_king_18, dragon_23, Rank::Boss},
    {super_bomb_crab_24, drill_crab_26, Rank::Bonus},
};

// What one fish of a line may carry, whatever its type: the whirlwind, or the chain lightning.
enum class FishFeatureType : int8_t { NORMAL, WIND, LIGHTING };

// A cannon, and its bullets; the special ones are also the state of a seat that holds them.
enum BulletTypeID : int32_t {
  NORMAL,
  SPEED,
  TARGETED,
  ELEC,
  DRILL,
  DRILL_GOING_EXPLO,
  DRILL_EXPLO,
  FIRE,
  WIND,
  LIGHTING,
  BOMB
};

// In the target list, besides the types: whatever carries the lightning, or the whirlwind, or any of the three crabs.
constexpr int32_t DEF_ID_LIGHTNING = 27, DEF_ID_WIND = 28, DEF_ID_CRAB = -131415;
constexpr bool IsCannonCrab(int32_t type) { return type >= super_bomb_crab_24 && type <= drill_crab_26; }

constexpr bool isDrill(int32_t bulletType) { return bulletType >= DRILL && bulletType <= DRILL_EXPLO; }
constexpr bool isSpecial(int32_t bulletType) { return bulletType > TARGETED && bulletType != FIRE; }

// The king whose stage it is.
ENUM_CLASS(ScriptStatusID, int8_t, Normal, Taco, Crab, Lantern, Crocodile)

constexpr SeaField kField{{568, 320}, {300, 300}};

// Where each seat's cannon turns. The field is turned for the upper two, who aim as if they sat below.
constexpr Vec2 BarrelOf(int32_t seat) { return {seat == 0 || seat == 3 ? -230.f : 230.f, seat < 2 ? -262.f : 262.f}; }
constexpr float ViewOf(int32_t seat) { return seat < 2 ? 1.f : -1.f; }

}  // namespace BD2
