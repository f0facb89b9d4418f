#pragma once

#include "framework/game/sound/game_audio.h"

namespace climb {

// A race's music and sounds, by name. A sound replaces what its channel plays. When the game ends, volumes and pitch
// are as it found them.
class AudioManager : public GameAudio {
 public:
  enum Channel : int32_t { kCalls = 1, kCoins, kButtons, kEvents };

  float m_fMusicVolume = -1;  // of each music as it begins; below 0: the player's

  void playBGMLocal(int iBGM);
  void stopBGMLocal() { StopMusic(); }
  void playSoundLocal(int32_t iID, const char* name, float volume = 0) { PlaySoundByOrder(iID, name, volume); }
  void stopAllSoundAndBGM() { StopMusic(), StopSound(true); }
  void ChangeMusicVolum(float fBeginV, float fEndV);  // downwards from what it is; upwards to what it was before that
  void SetMusicPitch(float);
  void restoreMusic() { ChangeMusicVolum(0.5f, 1), SetMusicPitch(1); }
  FIELDS_ON(GameAudio, m_fMusicVolume)

 protected:
  void onCreate() override;
  void onDestroy() override;

 private:
  Ref<Component> m_speaker;  // at the end of the program it may go first
  float m_fTempVolum = 0, m_musicBefore = 0, m_soundBefore = 0;
};

}  // namespace climb
