/*
 * Names the sounds of the special events and lets code reach one by its distance from another.
 */
#pragma once

#include "games/fish/common/stage/king_sounds.h"

namespace Brindor4 {

// The order counts wherever a number is added: SE_XMAS_AWARD_S + 2 is SE_XMAS_AWARD_L. A new entry
// inside such a row shifts the later ones.
ENUM_CLASS(EventSound, int32_t, VOICE_XMAS_APPEAR, SE_XMAS_SWIM, SE_XMAS_AWARD_S, SE_XMAS_AWARD_M, SE_XMAS_AWARD_L,
           SE_XMAS_COIN, SE_QUAXEL_SWIM_1, SE_QUAXEL_SWIM_2, SE_QUAXEL_LV_UP, SE_QUAXEL_GETTON, SE_QUAXEL_AWARD_OPEN,
           SE_QUAXEL_AWARD_END, SE_TUK_LV_UP, SE_TUK_TO_ANGRY, SE_TUK_POWER_UP, SE_TUK_ODDS_BOARD_MOV, SE_TUK_ODDS_ADD,
           SE_TUK_SPRINTER, SE_TUK_SPLASH, VOICE_DRGNBOAT_APPEAR, SE_DRGNBOAT_SWIM, SE_DRGNBOAT_HIT, SE_DRGNBOAT_BARK,
           SE_DRGNBOAT_AWARD_WIN, SE_DRGNBOAT_ZONGZI_APPEAR, SE_DRGNBOAT_ZONGZI_EXPLO)

constexpr EventSound operator+(EventSound first, int32_t later) { return EventSound(int32_t(first) + later); }

}  // namespace Brindor4
