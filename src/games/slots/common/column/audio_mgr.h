#pragma once

#include "framework/game/sound/game_sound_mgr.h"

// The sounds of a slot with column reels: <ColumnAudioMgr m_vecSound="*"/> has all of its folder, by their names.
class ColumnAudioMgr : public GameSoundMgr {
 public:
  ColumnAudioMgr() { m_bOwnChannels = true; }
  Routine changeMusic(const char* to, float fadeIn);  // half a second out, then in, to half the volume
};
