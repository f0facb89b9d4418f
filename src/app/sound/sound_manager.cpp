#include "app/sound/sound_manager.h"

#include <algorithm>

#include "app/config/option_setting.h"
#include "app/config/resource_load.h"
#include "app/engine/game_engine.h"
#include "app/sound/sound_player.h"
#include "engine/scene/scene.h"

REGISTER_COMPONENT(plexaslib::SoundManager)
REGISTER_COMPONENT(SoundOptions)

namespace plexaslib {

SoundManager& SoundManager::Instance() {
  if (!m_Instance) {
    Object& o = scene::create("SoundManager");
    scene::keep(o);
    o.add<SoundManager>();
  }
  return *m_Instance;
}

void SoundManager::onCreate() {
  m_Instance = *this;
  m_SoundAudioSource = scene::create("soundAudioSource", object()).add<SoundSource>();
  m_MusicAudioSource = scene::create("musicAudioSource", object()).add<SoundSource>();
  m_MusicAudioSource->loop = true;
  m_SoundControl = object().add<SoundControl>();
  const OptionItem& option = OptionSetting::GetOptionItem();
  SetSoundVolume(option.m_fSoundVolume);
  SetMusicVolume(option.m_fMusicVolume);
  SetSoundMute(option.m_bSoundMute);
  SetMusicMute(option.m_bMusicMute);
  using Common = PX_ResourceLoad;
  for (const auto& [key, name] : {std::pair{Common::SOUND_SYSTEM_DEF_BTN_CLICKED, "click"},
                                  {Common::CATEGORY_DEF_BTN_CLICKED, "category"},
                                  {Common::CATEGORY_CLASSIC, "room_classic"},
                                  {Common::CATEGORY_HIGH, "room_high"},
                                  {Common::CATEGORY_SUPER, "room_super"}})
    AddSoundToDic(key, name);
  GameEngine::focus.add({this, &SoundManager::onFocus});
}

void SoundManager::onUpdate() {
  SoundPlayer::Update();
  stepFades();
}

// --- sounds

void SoundManager::PlaySound(Ref<Sound> clip) {
  if (clip) m_SoundAudioSource->playOnce(clip);
}
void SoundManager::StopSound(bool stopChannelSound) {
  m_SoundAudioSource->stop();
  if (stopChannelSound) m_SoundControl->StopAllSound();
}

int32_t SoundManager::PlaySoundByOrder(Ref<Sound> clip, float volume_offset, bool bLoop) {
  return m_SoundControl->PlaySound(clip, volume_offset, bLoop);
}
int32_t SoundManager::PlaySoundByOrder(int32_t nID, Ref<Sound> clip, float volume_offset, bool bLoop) {
  return m_SoundControl->PlaySound(nID, clip, volume_offset, bLoop);
}
void SoundManager::StopSoundbyOrder(int32_t nID) { m_SoundControl->Stop(nID); }
void SoundManager::SetSoundVolumeByOrder(int32_t nID, float v) { m_SoundControl->SetSoundVolumeByOrder(nID, v); }
float SoundManager::GetSoundVolumeByOrder(int32_t nID) const { return m_SoundControl->GetSoundVolumeByOrder(nID); }
bool SoundManager::GetSoundIsPlayingByOrder(int32_t nID) const { return m_SoundControl->GetSoundIsPlayingByOrder(nID); }

bool SoundManager::AddSoundToDic(const std::string& key, std::string_view name) {
  const Ref<Bundle> common = Bundle::folder("common");
  return common && common->has<Sound>(name) && m_dicSounds.emplace(key, common->get<Sound>(name)).second;
}
Ref<Sound> SoundManager::GetSoundFromDic(std::string_view key) const {
  const auto found = m_dicSounds.find(key);
  return found == m_dicSounds.end() ? Ref<Sound>() : found->second;
}
void SoundManager::RemoveSoundFromDic(std::string_view key) {
  if (const auto found = m_dicSounds.find(key); found != m_dicSounds.end()) m_dicSounds.erase(found);
}

// --- music

void SoundManager::PlayMusic(Ref<Sound> clip) {
  if (!clip) return;
  if (m_fFadeOutTime > 0) ResetFadeTime();  // it would end the new music
  if (m_MusicAudioSource->sound == clip) return;
  m_MusicAudioSource->sound = clip;
  m_MusicAudioSource->play();
  m_bPause = false;
}

void SoundManager::RemoveMusic() {
  m_MusicAudioSource->stop();
  m_MusicAudioSource->sound = nullptr;
  m_bPause = false;
}

void SoundManager::SetPause(bool bPause) {
  if (bPause ? GetMusicIsPlaying() : m_bPause) {
    m_bPause = bPause;
    m_MusicAudioSource->pause(bPause);
  }
  m_SoundControl->SetPause(bPause);
}

void SoundManager::SetWeak(bool isWeak) {
  if (m_fMusicVolume > 0) m_MusicAudioSource->volume = m_fMusicVolume * (isWeak ? 0.3f : 1);
}
void SoundManager::SetMusicPitch(float pitch) { m_MusicAudioSource->pitch = pitch; }
bool SoundManager::GetMusicIsPlaying() const { return m_MusicAudioSource->playing(); }
Ref<Sound> SoundManager::GetMusic() const { return m_MusicAudioSource->sound; }

void SoundManager::FadeOutMusic(float seconds) {
  if (!m_MusicAudioSource->sound || m_MusicAudioSource->volume <= 0) return;
  WantPlayAudio = nullptr;
  m_fFadeOutTime = seconds;
  m_OldMusicVolume = m_fMusicVolume;
}

void SoundManager::FadeInMusic(Ref<Sound> clip, float seconds) {
  if (!clip) return;
  m_fFadeInTime = seconds;
  if (m_fFadeOutTime > 0) {
    WantPlayAudio = clip;
    return;
  }
  PlayMusic(clip);
  m_MusicAudioSource->volume = quietStart();
}

void SoundManager::PlayFadeMusic(Ref<Sound> clip, float fadeOutSeconds, float fadeInSeconds) {
  if (clip && m_MusicAudioSource->sound && fadeOutSeconds > 0) {
    m_fFadeOutTime = fadeOutSeconds;
    m_OldMusicVolume = m_fMusicVolume;
  }
  FadeInMusic(clip, fadeInSeconds);
}

void SoundManager::ResetFadeTime() {
  m_fFadeOutTime = m_fFadeOutCountTime = 0;
  m_MusicAudioSource->volume = m_fMusicVolume;
}

// Of music that a fade-in is about to raise, else the full volume.
float SoundManager::quietStart() const { return m_fFadeInTime > 0 ? std::min(0.1f, m_fMusicVolume) : m_fMusicVolume; }

void SoundManager::stepFades() {
  float& volume = m_MusicAudioSource->volume;
  if (m_fFadeOutTime > 0) {
    m_fFadeOutCountTime += Clock::dt();
    if (m_fFadeOutCountTime < m_fFadeOutTime) {
      volume = m_OldMusicVolume * (1 - m_fFadeOutCountTime / m_fFadeOutTime);
      return;
    }
    m_fFadeOutTime = m_fFadeOutCountTime = 0;
    WantPlayAudio ? PlayMusic(WantPlayAudio) : RemoveMusic();
    volume = quietStart();
  } else if (m_fFadeInTime > 0) {
    m_fFadeInCountTime += Clock::dt();
    if (m_fFadeInCountTime < m_fFadeInTime) {
      volume = m_fMusicVolume * m_fFadeInCountTime / m_fFadeInTime;
      return;
    }
    m_fFadeInTime = m_fFadeInCountTime = 0;
    volume = m_fMusicVolume;
  }
}

// --- volumes and mutes

void SoundManager::SetSoundVolume(float volume) {
  m_fSoundVolume = std::clamp(volume, 0.f, 1.f);
  m_SoundAudioSource->volume = m_fSoundVolume;
  SoundPlayer::globalSoundVolumn = m_fSoundVolume;
  m_SoundControl->SetSoundVolume(m_fSoundVolume);
}
void SoundManager::SetMusicVolume(float volume) {
  m_fMusicVolume = std::clamp(volume, 0.f, 1.f);
  if (m_fFadeOutTime == 0 && m_fFadeInTime == 0) m_MusicAudioSource->volume = m_fMusicVolume;
  SoundPlayer::globalMusicVolumn = m_fMusicVolume;
}

void SoundManager::SetSoundMute(bool isMute) {
  m_bSoundIsMute = isMute;
  applyMutes();
}
void SoundManager::SetMusicMute(bool isMute) {
  m_bMusicIsMute = isMute;
  applyMutes();
}
void SoundManager::onFocus(bool isInFront) {
  m_isInFront = isInFront;
  applyMutes();
}

void SoundManager::UpdateOptionSetting() {
  OptionItem& option = OptionSetting::GetOptionItem();
  option.m_bSoundMute = m_bSoundIsMute;
  option.m_bMusicMute = m_bMusicIsMute;
  OptionSetting::SaveOption();
}

void SoundManager::applyMutes() {
  const bool sound = m_bSoundIsMute || !m_isInFront, music = m_bMusicIsMute || !m_isInFront;
  m_SoundAudioSource->mute = sound;
  m_MusicAudioSource->mute = music;
  SoundPlayer::globalSoundMute = sound;
  SoundPlayer::globalMusicMute = music;
  m_SoundControl->SetSoundMute(sound);
}

}  // namespace plexaslib
