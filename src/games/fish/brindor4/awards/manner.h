#pragma once

#include "games/fish/brindor4/rules/fish_kind.h"
#include "games/fish/brindor4/rules/weapons.h"
#include "games/fish/brindor4/ui/sounds.h"
#include "games/fish/common/attacks/bonus_games.h"

namespace Brindor4::Award {

using namespace fish;

ENUM_CLASS(AwardSound, int32_t, SE_BOME_TITLE, SE_DRILL_TITLE, SE_JELLYFISH_TITLE, SE_HUMMER_TITLE, SE_HUMMER_TURN,
           SE_HUMMER_STANDBY, SE_HUMMER_ATTACK, SE_HUMMER_WAVE, SE_WHEEL_ROLL_LOOP, SE_MERMAID_ATTACK,
           SE_PHOENIX_ATTACK, SE_PHOENIX_FEATHER_HIT, SE_PHOENIX_HITS, SE_PHOENIX_HITS_DONE, SE_PHOENIX_HITS_LAST,
           SE_RED_DRGN_ATTACK, SE_RED_DRGN_BALL_SCALE, SE_RED_DRGN_BALL_EXPL, SE_RED_DRGN_ATTACK_SP,
           SE_RED_DRGN_EXPL_SP, SE_RED_DRGN_AWARD_SP)

// The tunes besides those of the grounds. All power-ups end with the same one.
enum Music : int32_t { kPowerup = 7, kThunderDragon, kFireDragon, kPhoenix, kRedDragon, kPowerupEnd };

constexpr auto Shake0 = BD2Plus_CameraManager::SHAKE_BIG_FISH, Shake1 = BD2Plus_CameraManager::SHAKE_BOMB_FISH,
               Shake2 = BD2Plus_CameraManager::SHAKE_BONUS_ELECTRIC, Shake3 = BD2Plus_CameraManager::SHAKE_BONUS_FROZEN;
constexpr double DEF_SHOW_WIN_TIME = 5;

// Which seat's fort an award of the player's own holds; a power-up holds none.
enum Lock : uint32_t { kNone = 0, kBomb = 1, kElectric = 2, kCannon = 4, kWheel = 8, kHammer = 16 };

inline BonusManner awardOf(FishType fish, uint32_t lock, bool needsFish = true) {
  constexpr double TIME_OUT = 30;
  return {std::string(enumName(fish)), kind(fish), lock, needsFish, TIME_OUT, true};
}

}  // namespace Brindor4::Award
