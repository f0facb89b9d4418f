#pragma once

#include "framework/game/round/round_sounds.h"

namespace lamp_ring {

// A lamp ring's sounds. Several names may share one, but a spoken line needs its own.
class SoundMgr : public betting::RoundSounds {
 public:
  std::vector<Ref<Sound>> BGM_NORMAL, NOR_SE_BET;  // the last tune is for those who wait
  float DEF_SOUND_VOLUME = -1;                     // from 0 on, both volumes are set at the start

  void PlayBGM(int index);  // one that the list lacks leaves the music as it is
  void playWaitingTune() { PlayBGM(int(BGM_NORMAL.size()) - 1); }
  void playBet(int field) { Play(NOR_SE_BET.at(size_t(field) % NOR_SE_BET.size())); }
  void playSoftly(std::string_view name, int channel = -1);
  Ref<Sound> baccaratVoice(int outcome) const;  // none for a round without one
  static float lengthOf(const Ref<Sound>& sound) { return sound ? sound->length : 0; }
  FIELDS_ON(betting::RoundSounds, BGM_NORMAL, NOR_SE_BET, DEF_SOUND_VOLUME)

 protected:
  void onCreate() override;
  void onDestroy() override;

 private:
  float m_musicVolumeBefore = 0;
};

}  // namespace lamp_ring
