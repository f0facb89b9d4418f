#pragma once

#include "framework/game/sound/game_audio.h"

// The sounds of a slot with column reels: <ColumnAudioMgr m_vecSound="*"/> has all of its folder, by their names.
class ColumnAudioMgr : public GameAudio {
 public:
  Routine changeMusic(const char* to, float fadeIn);  // half a second out, then in, to half the volume
};
