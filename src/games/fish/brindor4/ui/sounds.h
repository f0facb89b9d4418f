#pragma once

#include "games/fish/common/stage/king_sounds.h"

namespace Brindor4 {

// This game's own sounds; what it shares with others is in fish::SoundData and fish::Sfx.
ENUM_CLASS(SoundConfig, int32_t, SE_GUN_SWITCH_ON, SE_GUN_SWITCH_OFF, SE_TARGET_SHOOT, SE_TARGET_CROSSHAIR, SE_SHOOT,
           SE_ODDS_WIN_1, SE_ODDS_WIN_2, SE_ODDS_WIN_3, SE_ODDS_WIN_DOT_1, SE_ODDS_WIN_DOT_2, SE_ODDS_WIN_DOT_3,
           SE_ODDS_WIN_END, SE_ODDS_WIN_END_BIG, SE_MERMAID_KISS, SE_MERMAID_BARK, SE_PHOENIX_FLY, SE_PHOENIX_BARK,
           SE_RED_DRGN_IN, SE_RED_DRGN_BARK, SE_RED_DRGN_OUT_FIRE)

constexpr SoundConfig operator+(SoundConfig first, int32_t later) { return SoundConfig(int32_t(first) + later); }

}  // namespace Brindor4
