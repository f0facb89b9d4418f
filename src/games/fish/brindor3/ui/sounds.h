#pragma once

#include "games/fish/common/stage/sounds.h"

namespace Brindor3 {

// This game's own sounds; the shooters' common ones are fish::Sfx.
ENUM_CLASS(SoundData, int32_t, SE_SCENE_SWITCH, SE_CROCODILE_BG_OPEN, SE_CROCODILE_BITE, SE_LANTERN_BARK, SE_CRAB_BARK,
           SE_CROCODILE_BARK, SE_TACO_BARK, SE_WHALE_BARK, SE_WHALE_WIN, SE_DRAGON_BARK, SE_DRGN_TURTLE_IN,
           SE_DRGN_TURTLE_BOUND, SE_DRGN_TURTLE_FIRE, SE_DRGN_TURTLE_WALK, SE_COIN_SMALL, SE_COIN_MIDDLE, SE_COIN_BIG,
           SE_COIN_KING)

// The music of a ground; in its king's form, the kings'.
constexpr int32_t BgmOf(int32_t mapId) { return mapId % 2 ? 4 : mapId / 2; }

}  // namespace Brindor3
