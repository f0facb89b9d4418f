#pragma once

#include "framework/game/sound/game_sound_mgr.h"

namespace climb {

// A race's music and sounds, by name. A sound replaces what its channel plays. When the game ends, volumes and pitch
// are as it found them.
class AudioManager : public GameSoundMgr {
 public:
  AudioManager() { m_bOwnChannels = true; }
  enum Channel : int32_t { kCalls = 1, kCoins, kButtons, kEvents };

  float m_fMusicVolume = -1;  // of each music as it begins; below 0: the player's

  void playBGMLocal(int iBGM);
  void stopBGMLocal() { StopMusic(); }
  void playSoundLocal(int32_t iID, const char* name, float volume = 0) { playOn(iID, name, volume); }
  void stopAllSoundAndBGM() { StopMusic(), StopSound(); }
  void ChangeMusicVolum(float fBeginV, float fEndV);  // downwards from what it is; upwards to what it was before that
  void SetMusicPitch(float);
  void restoreMusic() { ChangeMusicVolum(0.5f, 1), SetMusicPitch(1); }
  FIELDS_ON(GameSoundMgr, m_fMusicVolume)

 protected:
  void onCreate() override;
  void onDestroy() override;

 private:
  float m_fTempVolum = 0;
};

}  // namespace climb
