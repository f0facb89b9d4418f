#include "games/table/baccarat/audio_manager.h"

#include "app/sound/sound_manager.h"
#include "app/text/localization_system.h"

REGISTER_COMPONENT(Baccarat_AudioManager)

using plexaslib::SoundManager;

void Baccarat_AudioManager::playBGMLocal(BGMIndex music) { SoundManager::Instance().PlayMusic(m_vecBGM[music]); }

void Baccarat_AudioManager::play(ClipSoundIndex clip, Channel channel) {
  SoundManager::Instance().PlaySoundByOrder(channel, m_vecClipSound[clip]);
}

void Baccarat_AudioManager::play(PokerSoundIndex clip, Channel channel) {
  SoundManager::Instance().PlaySoundByOrder(channel, m_vecPokerSound[clip]);
}

void Baccarat_AudioManager::play(WinSoundIndex clip, Channel channel) {
  SoundManager::Instance().PlaySoundByOrder(channel, m_vecWinSound[clip]);
}

float Baccarat_AudioManager::speak(VoiceSoundIndex voice) {
  const bool isNumber = voice >= Zero && voice <= Nine;  // it goes on with the words before it
  SoundManager::Instance().PlaySoundByOrder(Voice, m_vecVoiceSound[voice]);
  spoken((isNumber ? " " : "") + LocalizationSystem::GetLocalizedValue(m_vecVoiceWords[voice]));
  return m_vecVoiceSound[voice]->length;
}

void Baccarat_AudioManager::startAmbience() {
  SoundManager::Instance().PlaySoundByOrder(Ambience, m_vecClipSound[AmbienceNoise], -0.2f, true);
}

void Baccarat_AudioManager::stopSoundLocal(Channel channel) { SoundManager::Instance().StopSoundbyOrder(channel); }

void Baccarat_AudioManager::onDestroy() {
  SoundManager::Instance().RemoveMusic();
  for (const Channel channel : {Effects, MoreEffects, Voice, Ambience}) stopSoundLocal(channel);
}
