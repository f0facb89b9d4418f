#include "framework/game/show/reward_audio.h"

REGISTER_COMPONENT(Common_SlotRewardAudio)
REGISTER_COMPONENT(Common_SlotRewardAudio_V2)
