#include "games/arcade/common/climb/board/audio_manager.h"

#include "app/sound/sound_manager.h"

REGISTER_COMPONENT(climb::AudioManager)

namespace climb {

using plexaslib::SoundManager;

void AudioManager::onCreate() {
  m_speaker = SoundManager::Instance();
  m_fTempVolum = m_musicBefore = GetMusicVolume();
  m_soundBefore = SoundManager::Instance().GetSoundVolume();
}

void AudioManager::onDestroy() {
  if (!m_speaker) return;
  stopAllSoundAndBGM();
  SetMusicPitch(1);
  SetMusicVolume(m_musicBefore);
  SoundManager::Instance().SetSoundVolume(m_soundBefore);
}

void AudioManager::playBGMLocal(int iBGM) {
  Play(("BGM_" + text::number(iBGM)).c_str(), true, m_fMusicVolume < 0 ? GetMusicVolume() : m_fMusicVolume);
}

void AudioManager::ChangeMusicVolum(float fBeginV, float fEndV) {
  if (fBeginV > fEndV) m_fTempVolum = GetMusicVolume();
  SetMusicVolume(m_fTempVolum * fEndV);
}

void AudioManager::SetMusicPitch(float pitch) { SoundManager::Instance().SetMusicPitch(pitch); }

}  // namespace climb
