#pragma once

#include "framework/game/sound/game_sound_mgr.h"

namespace lamp_ring {

// A lamp ring's sounds. Several names may share one, but a spoken line needs its own.
class SoundMgr : public GameSoundMgr {
 public:
  std::vector<Ref<Sound>> BGM_NORMAL, NOR_SE_BET;  // the last tune is for those who wait
  float DEF_SOUND_VOLUME = -1;                     // from 0 on, both volumes are set at the start

  using GameSoundMgr::PlayBGM;
  void PlayBGM(int index);  // one that the list lacks leaves the music as it is
  void playWaitingTune() { PlayBGM(int(BGM_NORMAL.size()) - 1); }
  void playBet(int field) { Play(NOR_SE_BET.at(size_t(field) % NOR_SE_BET.size())); }
  void playSoftly(std::string_view name, int channel = kAnyChannel) { playOn(channel, name, -0.2f); }
  Ref<Sound> baccaratVoice(int outcome) const;  // none for a round without one
  FIELDS_ON(GameSoundMgr, BGM_NORMAL, NOR_SE_BET, DEF_SOUND_VOLUME)

 protected:
  void onCreate() override;
};

}  // namespace lamp_ring
