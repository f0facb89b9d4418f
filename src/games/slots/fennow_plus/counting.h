#pragma once

#include "framework/game/sound/game_sound_mgr.h"
#include "framework/game/ui/number_animation.h"

namespace FennowPlus {

// Counts an amount up or down, the longer the more it is: with a tick for each small step, or a rattle when it races.
Routine Count(Ref<PX_UNumberAnimation> number, int32_t from, int32_t to, Ref<GameSoundMgr> sounds);

}  // namespace FennowPlus
