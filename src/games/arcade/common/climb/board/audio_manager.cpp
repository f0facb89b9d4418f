#include "games/arcade/common/climb/board/audio_manager.h"

#include "app/sound/sound_manager.h"

REGISTER_COMPONENT(climb::AudioManager)

namespace climb {

void AudioManager::onCreate() {
  GameSoundMgr::onCreate();
  m_fTempVolum = GetMusicVolume();
}

void AudioManager::onDestroy() {
  if (m_speaker) SetMusicPitch(1);
  GameSoundMgr::onDestroy();
}

void AudioManager::playBGMLocal(int iBGM) { PlayBGM("BGM_" + text::number(iBGM), m_fMusicVolume); }

void AudioManager::ChangeMusicVolum(float fBeginV, float fEndV) {
  if (fBeginV > fEndV) m_fTempVolum = GetMusicVolume();
  SetMusicVolume(m_fTempVolum * fEndV);
}

void AudioManager::SetMusicPitch(float pitch) { plexaslib::SoundManager::Instance().SetMusicPitch(pitch); }

}  // namespace climb
