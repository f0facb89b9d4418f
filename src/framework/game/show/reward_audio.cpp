#include "framework/game/show/reward_audio.h"

#include "app/sound/sound_manager.h"

REGISTER_COMPONENT(Common_SlotRewardAudio)
REGISTER_COMPONENT(Common_SlotRewardAudio_V2)

static plexaslib::SoundManager& speaker() { return plexaslib::SoundManager::Instance(); }

void RewardAudio::Play(Ref<Sound> clip, bool isBGM, float volume) {
  if (!clip) return;
  if (isBGM) {
    speaker().SetMusicVolume(volume);
    speaker().PlayMusic(clip);
  } else {
    speaker().SetSoundVolume(volume);
    speaker().PlaySound(clip);
  }
}
void RewardAudio::PlaySoundByOrder(Ref<Sound> clip, float volume_offset, bool bLoop) {
  speaker().PlaySoundByOrder(clip, volume_offset, bLoop);
}
void RewardAudio::PlaySoundByOrder(int32_t nID, Ref<Sound> clip, float volume_offset, bool bLoop) {
  speaker().PlaySoundByOrder(nID, clip, volume_offset, bLoop);
}
void RewardAudio::StopSoundbyOrder(int32_t nID) { speaker().StopSoundbyOrder(nID); }
void RewardAudio::StopSound(bool stopChannelSound) { speaker().StopSound(stopChannelSound); }
void RewardAudio::StopMusic() { speaker().RemoveMusic(); }
void RewardAudio::SetMusicVolume(float volume) { speaker().SetMusicVolume(volume); }
float RewardAudio::GetMusicVolume() const { return speaker().GetMusicVolume(); }
bool RewardAudio::GetMusicIsPlaying() const { return speaker().GetMusicIsPlaying(); }

void RewardAudio::PlayMusicFadeOut(float fFadeOutTime) {
  m_fOriVolume = GetMusicVolume();
  if (m_fOriVolume == 0) return;
  m_bFadeOut = true;
  m_fFadeOutTimeNow = 0;
  m_fFadeOutTimeTarget = fFadeOutTime;
  setEnabled(true);
}

void RewardAudio::PlayMusicFadeIn(Ref<Sound> clip, float fFadeInTime, float TargetVolume) {
  SetMusicVolume(0);
  speaker().PlayMusic(clip);
  SetMusicFadeIn(fFadeInTime, TargetVolume);
}

void RewardAudio::SetMusicFadeIn(float fFadeInTime, float TargetVolume) {
  m_bFadeIn = true;
  m_fFadeInTimeNow = 0;
  m_fFadeInTimeTarget = fFadeInTime;
  m_fFadeInVolumeTarget = TargetVolume;
  setEnabled(true);
}

void RewardAudio::onStart() { setEnabled(m_bFadeOut || m_bFadeIn); }

void RewardAudio::onUpdate() {
  if (m_bFadeOut) {
    m_fFadeOutTimeNow += Clock::dt();
    m_bFadeOut = m_fFadeOutTimeNow < m_fFadeOutTimeTarget;
    SetMusicVolume(m_bFadeOut ? m_fOriVolume - m_fFadeOutTimeNow * m_fOriVolume / m_fFadeOutTimeTarget : 0);
  } else if (m_bFadeIn) {
    m_fFadeInTimeNow += Clock::dt();
    m_bFadeIn = m_fFadeInTimeNow < m_fFadeInTimeTarget;
    SetMusicVolume(m_bFadeIn ? m_fFadeInTimeNow * m_fFadeInVolumeTarget / m_fFadeInTimeTarget : m_fFadeInVolumeTarget);
  }
  if (!m_bFadeOut && !m_bFadeIn) setEnabled(false);
}

void RewardAudio::onDestroy() {
  StopMusic();
  StopSound(false);
}
